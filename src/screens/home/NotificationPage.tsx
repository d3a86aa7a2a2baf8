import { Page } from '../../components/Page';

/** Empty: nobody is sent notifications yet. */
export const NotificationPage = () => (
  <Page t="thong_bao" onBack={null}>
    {null}
  </Page>
);
