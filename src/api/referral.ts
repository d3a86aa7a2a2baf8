import type { Replies } from './replies';
import { ok } from './request';

/** The seller with a referral code; undefined for an unknown code, which returns an empty record. */
export function referrerIn(reply: Replies['thongTinGioiThieu'] | undefined) {
  const found = ok(reply) ? reply?.data : undefined;
  return found && Object.keys(found).length > 0 ? found : undefined;
}
