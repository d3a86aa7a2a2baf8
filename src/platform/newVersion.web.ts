import { langStore } from '../i18n/language';
import { askUser } from './alerts';

/** How Expo says which piece of the code it didn't get: it wasn't there, or something else came in its place. */
const MISSING = /^(?:Loading module|Chunk) [^]*?(https?:[^\s)]+)/;

/** A server that answers, but not with this piece of the code, has a newer version of all. */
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
 * A browser fetches the code of a page when it is first opened. If another version has taken its place by then, people
 * hear it, and it is loaded when they agree: what they are filling in would be lost. True if that was the reason.
 */
export async function offerNewVersion(error: unknown): Promise<boolean> {
  if (!(await isReplaced(error))) return false;
  asking ??= ask().finally(() => (asking = undefined));
  await asking;
  return true;
}
