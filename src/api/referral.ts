import type { Replies } from './replies';
import { ok } from './request';

/** The seller behind a referral code: an empty record for a customer's code, `undefined` for an unknown one. */
export const referrerIn = (reply: Replies['thongTinGioiThieu'] | undefined) => (ok(reply) ? reply?.data : undefined);
