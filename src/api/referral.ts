import type { Replies } from './replies';
import { ok } from './request';

/** Who stands behind a referral code. A record without any field is nobody's, and the code doesn't count. */
export function referrerIn(reply: Replies['thongTinGioiThieu'] | undefined) {
  const found = ok(reply) ? reply?.data : undefined;
  return found && Object.keys(found).length > 0 ? found : undefined;
}
