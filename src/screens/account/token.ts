import { hosts, settings } from '../../platform/settings';
import { parametersOf } from '../../utils/text';

/**
 * The token that single sign-on passes in a URL; empty for a user who may not use the app. Trusts only URLs of the
 * service itself and the URL to which it redirects.
 */
export function tokenIn(url: string): string | undefined {
  const token = parametersOf(url.split('#')[0]!).access_token;
  if (token === undefined) return undefined;
  const place = new URL(url);
  const back = new URL(settings.iamReturn, hosts.iam);
  const isBack = place.origin === back.origin && place.pathname === back.pathname;
  return isBack || place.origin === new URL(hosts.iam).origin ? token : undefined;
}
