import type { CartRow } from '../../stores/cartStore';
import { paymentOf } from './payment';

test.each([
  ['AUTO', 0, 480700],
  ['BHTS', 500000, 500000],
  ['TNCN', 500000, 480700],
])('the amount to pay for a %s order with tong_phi %i and nguyen_tep 480700 is %i', (ma_ctu, tong_phi, amount) => {
  const email = 'anh@example.com'; // `diem_loaitru` is the cart's field for the buyer's e-mail address
  const order = { ma_ctu, tong_phi, nguyen_tep: 480700, diem_loaitru: email } as CartRow;
  expect(paymentOf(order)).toMatchObject({ amount, email });
});
