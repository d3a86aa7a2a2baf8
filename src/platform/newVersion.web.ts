import { langStore } from '../i18n/language';
import { askUser } from './alerts';

/** Expo's message when a piece of the code is missing or something else came in its place; it holds the address. */
const MISSING = /^(?:Loading module|Chunk) [^]*?(https?:[^\s)]+)/;

/** True if the server answers, but no longer with this piece of the code: then it has a newer version of the app. */
async function isReplaced(error: unknown): Promise<boolean> {
  const [, address] = MISSING.exec(error instanceof Error ? error.message : '') ?? [];
  const answer = address && (await fetch(address, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined));
  if (!answer || answer.status >= 500) return false;
  return !answer.ok || !answer.headers.get('Content-Type')?.includes('javascript');
}

async function ask(): Promise<void> {
  const { translate } = langStore;
  const buttons = [translate('cancle'), translate('dongy')];
  if ((await askUser({ title: translate('thong_bao'), text: translate('msg_new_version'), buttons })) === 1)
    location.reload();
}
let asking: Promise<void> | undefined;

/**
 * A browser fetches the code of a page when it is first opened. If `error` says that a newer version has replaced that
 * code, asks people whether to load the new version, since they lose what they are filling in. True if that was the
 * reason for `error`.
 */
export async function offerNewVersion(error: unknown): Promise<boolean> {
  if (!(await isReplaced(error))) return false;
  asking ??= ask().finally(() => (asking = undefined));
  await asking;
  return true;
}
