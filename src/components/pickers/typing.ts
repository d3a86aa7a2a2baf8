import { formatMoney } from '../../utils/money';

/**
 * The text of a laid-out number after an edit, and its cursor, which keeps the same digits and letters to its right.
 * A deleted separator would come back at once, so the digit before it goes instead.
 */
export function retype(before: string, typed: string, wasAt: number, layOut: (text: string) => string) {
  let cursor = cursorAfter(before, typed, wasAt);
  let kept = typed;
  if (typed.length < before.length && layOut(typed) === before && cursor > 0) {
    kept = typed.slice(0, cursor - 1) + typed.slice(cursor);
    cursor -= 1;
  }
  const text = layOut(kept);
  let right = kept.slice(cursor).replace(/\W/g, '').length;
  let at = text.length;
  for (; right > 0 && at > 0; at--) if (/\w/.test(text.charAt(at - 1))) right--;
  if (/\W/.test(text.charAt(at - 1))) at--;
  return { text, cursor: at };
}

const digitsIn = (text: string) => text.replace(/\D/g, '');

/** What stood right of the cursor still ends the text, whatever was typed or deleted. */
function cursorAfter(before: string, typed: string, wasAt: number): number {
  const most = Math.min(before.length - wasAt, typed.length);
  let same = 0;
  while (same < most && before.at(-1 - same) === typed.at(-1 - same)) same++;
  return typed.length - same;
}

const LONGEST_AMOUNT = 15;
/** An amount while it is typed; a pasted one may have decimals. */
export function groupDigits(text: string): string {
  const digits = digitsIn(text.replace(/,\d{0,2}$/, '').replace(/^(\d{4,})\.\d{0,2}$/, '$1')).slice(0, LONGEST_AMOUNT);
  return digits && formatMoney(digits);
}
