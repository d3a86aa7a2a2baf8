import type { CartRow } from '../../stores/cartStore';
import { paymentOf } from './payment';

test.each([
  ['AUTO', 0, 480700],
  ['BHTS', 500000, 500000],
  ['TNCN', 500000, 480700],
])('%s orders with tong_phi %i and nguyen_tep 480700 are paid with %i', (ma_ctu, tong_phi, amount) => {
  const email = 'anh@example.com'; // the cart sends the buyer's address as `diem_loaitru`
  const order = { ma_ctu, tong_phi, nguyen_tep: 480700, diem_loaitru: email } as CartRow;
  expect(paymentOf(order)).toMatchObject({ amount, email });
});
