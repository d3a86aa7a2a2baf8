import type { Replies } from '../../api/replies';
import { ok, refusal, request } from '../../api/request';
import { biometry } from '../../platform/biometry';
import { ApiError, catcher } from '../../platform/failures';
import { api } from '../../stores/api';
import { type SignInPair, userStore } from '../../stores/userStore';
import { recordValue } from '../../utils/observable';

/** What was typed on the sign-in page. Without an `id` its field shows whom the device remembers. */
export const typed = recordValue<SignInPair>();

/** No such account. */
const UNKNOWN = '-109';
/** Whether customers have no account with this number. */
export const isUnknown = async (phone: string): Promise<boolean> =>
  (await request.loginRODEZERAR(phone, ''))?.status === UNKNOWN;
/** How the customers' service refuses. */
const refusals: Record<string, string> = {
  '-101': ApiError.getLoginPasswordFailed,
  [UNKNOWN]: ApiError.getLoginNotExistUserFailed,
};

/** Signs in the person whom the service recognised; otherwise gives the words of its refusal. */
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
 * Signs in with a password, as staff or as a customer; a remembered pair says as which. Gives the words of a refusal
 * and the field to be mended. The device remembers the password only where a face or a finger can stand for it;
 * elsewhere, as in every browser, it would serve nobody but a thief.
 */
export async function signIn({
  id,
  pw,
  isStaff = api.isManager.get(),
}: SignInPair): Promise<{ text: string; field: keyof SignInPair } | undefined> {
  const reply = isStaff ? await request.login(id, pw, 'RURA') : await request.loginRODEZERAR(id, pw);
  const sensor = await biometry().catch(() => 'none');
  const text = enter(reply, { pair: { id, pw: sensor === 'none' ? '' : pw, isStaff } });
  return text ? { text, field: reply?.status === UNKNOWN ? 'id' : 'pw' } : undefined;
}
