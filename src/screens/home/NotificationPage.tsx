import { Page } from '../../components/Page';

/** Nothing is sent to it yet. */
export const NotificationPage = () => (
  <Page t="thong_bao" onBack={null}>
    {null}
  </Page>
);
