import { langStore } from '../i18n/language';
import { copy } from '../platform/clipboard';
import { say } from './feedback';

/** Copies a text for other apps. Where that is refused people are told, or they would paste what they copied before. */
export async function copyText(text: string): Promise<boolean> {
  const isCopied = await copy(text);
  if (!isCopied) await say(langStore.translate('msg_not_copied'), 'Lỗi');
  return isCopied;
}
