import type { Replies } from '../../api/replies';
import { ok, refusal, request } from '../../api/request';
import { biometry } from '../../platform/biometry';
import { ApiError, catcher } from '../../platform/failures';
import { api } from '../../stores/api';
import { type SignInPair, userStore } from '../../stores/userStore';
import { recordValue } from '../../utils/observable';

/** What was typed on the sign-in page. Without an `id` its field shows the remembered account. */
export const typed = recordValue<SignInPair>();

/** Status: no such account. */
const UNKNOWN = '-109';
/** Whether no customer account has this number. */
export const isUnknown = async (phone: string): Promise<boolean> =>
  (await request.loginRODEZERAR(phone, ''))?.status === UNKNOWN;
/** The customers' service's refusals. */
const refusals: Record<string, string> = {
  '-101': ApiError.getLoginPasswordFailed,
  [UNKNOWN]: ApiError.getLoginNotExistUserFailed,
};

/** Signs in the user whom the service accepted; otherwise returns the message of its refusal. */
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
 * Signs in with a password, as staff or as a customer; a remembered pair says which. Returns the message of a refusal
 * and the field to correct. The device remembers the password only if it has face or fingerprint recognition;
 * elsewhere, as in every browser, it would serve only a thief.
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
