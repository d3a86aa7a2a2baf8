import type { CartRow } from '../../stores/cartStore';
import { paymentOf } from './payment';

test.each([
  ['`nguyen_tep` if `tong_phi` is 0', 'AUTO', 0, 480700],
  ['`tong_phi` if it is set', 'BHTS', 500000, 500000],
  ['`nguyen_tep` for accident insurance, even if `tong_phi` is set', 'TNCN', 500000, 480700],
])('the amount to pay is %s', (_, ma_ctu, tong_phi, amount) => {
  const email = 'anh@example.com'; // `diem_loaitru` is the cart's field for the buyer's e-mail address
  const order = { ma_ctu, tong_phi, nguyen_tep: 480700, diem_loaitru: email } as CartRow;
  expect(paymentOf(order)).toMatchObject({ amount, email });
});
