import { ok, refusal, request } from '../../api/request';
import { say } from '../../components/feedback';
import { langStore } from '../../i18n/language';
import { ApiError, catcher } from '../../platform/failures';
import { api } from '../../stores/api';
import { type SignInPair, userStore } from '../../stores/userStore';

/** Signs a customer or, in staff mode, a member of staff in; what the service refuses is told. */
export async function signIn({ id, pw }: SignInPair): Promise<void> {
  const isStaff = api.isManager.get();
  const { translate } = langStore;
  if (!id || !pw) {
    const missing = translate(isStaff ? 'message_title_cb_account' : 'message_title_kh_account');
    return say(missing, translate('message_body_account'));
  }
  const reply = isStaff ? await request.login(id, pw, 'RURA') : await request.loginRODEZERAR(id, pw);
  if (reply?.status === '-101') throw new Error(ApiError.getLoginPasswordFailed);
  if (reply?.status === '-109') throw new Error(ApiError.getLoginNotExistUserFailed);
  const { DataUser: record, Token = record?.Token } = reply ?? {};
  if (!ok(reply) || !record?.ma_user) return say((!ok(reply) && refusal(reply)) || catcher(undefined));
  userStore.signIn({ ...record, Token }, { pair: { id, pw } });
}
