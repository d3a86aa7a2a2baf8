import { Page } from '../../../components/Page';
import { ListBadge } from '../../../components/Titles';
import type { TextKey } from '../../../i18n/language';

// Nothing opens these two, and no service says yet what stands on them.

const emptyPage = (t: TextKey) => () => (
  <Page t={t} table>
    <ListBadge t="baohiemconnguoi" icon="peopleInsurance" />
  </Page>
);

export const PeopleHistoryPage = emptyPage('vcxLichSuKBBT');
export const DeclaredLossesPage = emptyPage('ds_hskhaibao');
