import { Page } from '../../components/Page';
import { GatewayPayment } from './GatewayPayment';

/** The page on which an order from the cart is paid. */
export const PaymentPage = (order: { url: string; orderKey: string }) => (
  <Page t="payment" scrolls={false}>
    <GatewayPayment {...order} />
  </Page>
);
