import { StyleSheet } from 'react-native';
import { space } from '../../../components/theme';
import { TickBox } from '../../../components/TickBox';
import { Reminder } from '../../../components/Titles';
import { UnderTick } from '../../../components/UnderTick';
import type { TextKey } from '../../../i18n/language';
import type { ObservableRecord } from '../../../utils/observable';
import type { PeopleOrder } from './record';

/** A box in which staff confirm that everyone can be insured. `cases` is the text that lists who can't. */
export const NobodyExcludedBox = ({
  of,
  t,
  cases,
}: {
  of: ObservableRecord<PeopleOrder>;
  t: TextKey;
  cases: TextKey;
}) => (
  <>
    <TickBox of={of} name="nobodyIsExcluded" t={t} style={styles.box} />
    <UnderTick>
      <Reminder t={cases} />
    </UnderTick>
  </>
);

const styles = StyleSheet.create({ box: { marginTop: space.row } });
