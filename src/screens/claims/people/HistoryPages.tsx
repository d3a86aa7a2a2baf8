import { Page } from '../../../components/Page';
import { ListTitle } from '../../../components/Titles';
import type { TextKey } from '../../../i18n/language';

// Nothing in the app opens these two pages, and they show no data yet.

const stubPage = (t: TextKey) => () => (
  <Page t={t} greyBackground>
    <ListTitle t="baohiemconnguoi" icon="peopleInsurance" />
  </Page>
);

export const PeopleHistoryStub = stubPage('vcxLichSuKBBT');
export const DeclaredLossesStub = stubPage('ds_hskhaibao');
