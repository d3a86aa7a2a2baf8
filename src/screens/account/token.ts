import { hosts, settings } from '../../platform/settings';
import { parametersOf } from '../../utils/text';

/**
 * The token that single sign-on passes in a URL; empty for a user who may not use the app. Trusts only URLs of the
 * service itself and the URL to which it redirects.
 */
export function tokenIn(url: string): string | undefined {
  const token = parametersOf(url.split('#')[0]!).access_token;
  if (token === undefined) return undefined;
  const parsedUrl = new URL(url);
  const returnUrl = new URL(settings.iamReturn, hosts.iam);
  const isReturnUrl = parsedUrl.origin === returnUrl.origin && parsedUrl.pathname === returnUrl.pathname;
  return isReturnUrl || parsedUrl.origin === new URL(hosts.iam).origin ? token : undefined;
}
