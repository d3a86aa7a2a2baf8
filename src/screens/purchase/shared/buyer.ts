import type { Draft } from '../../../forms/draft';
import type { Buyer, DiscountAndReferral } from './order';

/** In a customer's new order, the buyer defaults to the customer's account. Staff buy for others. */
export const buyerDefaults = ({ user, isManager }: Draft<object>): Partial<Buyer & DiscountAndReferral> =>
  isManager
    ? {}
    : {
        ownerNameThamGia: user.ten_user,
        ownerAddressThamGia: user.dia_chi,
        phoneNumber: user.dien_thoai,
        email: user.dc_email || user.email,
        ma_gioi_thieu: user.ma_gt,
      };
