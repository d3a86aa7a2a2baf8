import type { Payment } from '../../payment/requestPayment';
import { asAmount, type Sent } from '../../../api/read';

const given = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** What a stored order costs and who pays it, from the answer that shows its details. */
export const motorbikePayment = (pr_key: string, stored: Sent): Payment => ({
  keys: [pr_key],
  amount: asAmount(stored.tong_phi_bh),
  name: given(stored.ten_nguoimua_bh),
  phone: given(stored.so_dienthoai),
  email: given(stored.email),
});
export const carPayment = (pr_key: string, stored: Sent): Payment => ({
  keys: [pr_key],
  amount: asAmount(stored.TongPhi),
  name: given(stored.TenKH),
  phone: given(stored.DienThoai),
  email: given(stored.EmailKH),
});
