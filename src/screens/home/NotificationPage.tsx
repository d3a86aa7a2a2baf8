import { Page } from '../../components/Page';

/** Empty: there are no notifications yet. */
export const NotificationPage = () => (
  <Page t="thong_bao" onBack={null}>
    {null}
  </Page>
);
