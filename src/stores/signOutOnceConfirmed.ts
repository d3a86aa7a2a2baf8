import { request } from '../api/request';
import { Screens } from '../data/routes';
import { langStore } from '../i18n/language';
import { showUntilConfirmed } from '../platform/alerts';
import { navigate } from '../platform/navigation';
import { userStore } from './userStore';

/** Signs the user out once they confirm a message. If the company's sign-on page may have a session, ends that, too. */
export async function signOutOnceConfirmed(): Promise<void> {
  await showUntilConfirmed(langStore.translate('msg_thoat_tk'));
  // Without a connection the user is still signed out of the app.
  const page = (await userStore.is_iam.get()) && (await request.url_login_iam('SignOut').catch(() => ''));
  if (page) navigate(Screens.MODAL_URL_IAM, { login_url_iam: page });
  userStore.logOut();
}
