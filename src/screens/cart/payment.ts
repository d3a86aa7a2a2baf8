import { PRODUCTS } from '../../data/products';
import type { CartRow } from '../../stores/cartStore';
import { type Payment, paymentText } from '../payment/requestPayment';

/** The product's `paymentTemplate`. Unknown products count as usual ones, so that their orders can be paid. */
const templateOf = ({ ma_ctu }: CartRow) =>
  PRODUCTS.find(product => product.ma_ctu === ma_ctu)?.paymentTemplate ?? 'usual';

/** The price of an order, as the cart shows it and as it is paid. */
export const amountOf = (order: CartRow): number =>
  (templateOf(order) !== 'accident' && order.tong_phi) || order.nguyen_tep;

export function paymentOf(order: CartRow): Payment {
  const amount = amountOf(order);
  return {
    amount,
    keys: [String(order.pr_key)],
    name: order.ng_gdich,
    email: order.diem_loaitru,
    text: paymentText(templateOf(order), amount),
  };
}
