import type { Replies } from '../../api/replies';
import { ok, refusal, request } from '../../api/request';
import { biometry } from '../../platform/biometry';
import { ApiError, catcher } from '../../platform/failures';
import { api } from '../../stores/api';
import { type SignInPair, userStore } from '../../stores/userStore';
import { observable } from '../../utils/observable';

/** What stands in the first field of the sign-in page; nothing for whom the device remembers. */
export const typedAccount = observable<string | undefined>(undefined);

/** How the customers' service refuses. */
const refusals: Record<string, string> = {
  '-101': ApiError.getLoginPasswordFailed,
  '-109': ApiError.getLoginNotExistUserFailed,
};

/** Signs in whom the service recognised; gives the words of a refusal. */
export function enter(reply: Replies['login'] | undefined, how: { pair?: SignInPair; iam?: boolean }): string {
  const { DataUser: record, Token = record?.Token } = reply ?? {};
  if (ok(reply) && record?.ma_user) {
    userStore.signIn({ ...record, Token }, how);
    return '';
  }
  const known = refusals[String(reply?.status)];
  return known ? catcher(new Error(known)) : refusal((!ok(reply) && reply) || {});
}

/**
 * Signs in with a password: customers or, in staff mode, staff. The device remembers the password only where a face or a
 * finger can stand for it; elsewhere, as in every browser, it would serve nobody but a thief.
 */
export async function signIn(pair: SignInPair): Promise<string> {
  const { id, pw } = pair;
  const reply = api.isManager.get() ? await request.login(id, pw, 'RURA') : await request.loginRODEZERAR(id, pw);
  const sensor = await biometry().catch(() => 'none');
  return enter(reply, { pair: { id, pw: sensor === 'none' ? '' : pw } });
}
