import { PRODUCTS } from '../../data/products';
import type { CartRow } from '../../stores/cartStore';
import { type Payment, paymentText } from '../payment/requestPayment';

/** The product's `paidAs`. Unknown products count as usual ones, so that their orders can be paid. */
const paidAs = ({ ma_ctu }: CartRow) => PRODUCTS.find(product => product.ma_ctu === ma_ctu)?.paidAs ?? 'usual';

/** The price of an order, as the cart shows it and as it is paid. */
export const amountOf = (order: CartRow): number =>
  (paidAs(order) !== 'accident' && order.tong_phi) || order.nguyen_tep;

export function paymentOf(order: CartRow): Payment {
  const amount = amountOf(order);
  return {
    amount,
    keys: [String(order.pr_key)],
    name: order.ng_gdich,
    email: order.diem_loaitru,
    text: paymentText(paidAs(order), amount),
  };
}
