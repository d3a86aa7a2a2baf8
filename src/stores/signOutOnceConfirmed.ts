import { request } from '../api/request';
import { Screens } from '../data/routes';
import { langStore } from '../i18n/language';
import { showUntilConfirmed } from '../platform/alerts';
import { navigate } from '../platform/navigation';
import { userStore } from './userStore';

/** Signs the user out once they confirm a message. Opens the company's sign-out page if a session may be left there. */
export async function signOutOnceConfirmed(): Promise<void> {
  await showUntilConfirmed(langStore.translate('msg_thoat_tk'));
  // Without a connection the user is still signed out of the app.
  const page = (await userStore.is_iam.get()) && (await request.url_login_iam('SignOut').catch(() => ''));
  if (page) navigate(Screens.MODAL_URL_IAM, { login_url_iam: page });
  userStore.logOut();
}
