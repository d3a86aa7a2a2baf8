import { langStore } from '../i18n/language';
import { copy } from '../platform/clipboard';
import { say } from './feedback';

/** Copies a text to the clipboard. Shows a message if that fails: the user would otherwise paste an older text. */
export async function copyText(text: string): Promise<boolean> {
  const isCopied = await copy(text);
  if (!isCopied) await say(langStore.translate('msg_not_copied'), 'Lỗi');
  return isCopied;
}
