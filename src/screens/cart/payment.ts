import { PRODUCTS } from '../../data/products';
import type { CartRow } from '../../stores/cartStore';
import { type Payment, paymentText } from '../payment/requestPayment';

/** It follows the first code alone: orders of a kind that this app doesn't know can be paid too. */
const familyOf = ({ ma_ctu }: CartRow) => PRODUCTS.find(product => product.ma_ctu === ma_ctu)?.pay ?? 'vehicle';

/** What the order costs: its row shows it, and it is what is paid. */
export const amountOf = (order: CartRow): number =>
  (familyOf(order) !== 'accident' && order.tong_phi) || order.nguyen_tep;

export function paymentOf(order: CartRow): Payment {
  const amount = amountOf(order);
  return {
    amount,
    keys: [String(order.pr_key)],
    name: order.ng_gdich,
    email: order.diem_loaitru,
    text: paymentText(familyOf(order), amount),
  };
}
