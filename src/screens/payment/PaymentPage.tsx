import { Page } from '../../components/Page';
import { GatewayPayment } from './GatewayPayment';

/** Pays an order that waited in the cart. */
export const PaymentPage = (order: { url: string; orderKey: string }) => (
  <Page t="payment" scrolls={false}>
    <GatewayPayment {...order} back="leave" />
  </Page>
);
