// Amounts are whole đồng. Shown, they carry "." between groups of three digits, whatever the language.

const group = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, '.');

/**
 * Digits, perhaps in groups (a server with English settings writes "86,000"), and decimals. Words may follow, but
 * "1e3" or "12.34.56" is no amount.
 */
const AMOUNT = /^(-?(?:\d{1,3}(?:\.\d{3})+|[1-9]\d{0,2}(?:,\d{3})+|\d+))(?:[.,]\d*)?(?![\d.,]|[a-z]+[-+]?\d)/i;

/**
 * The amount a value stands for: a number, what people read and type ("480.700"), what the services send
 * ("480700.00", "66 000"), or the number a label begins with. 0 when there is none.
 */
export function readAmount(value: number | string | null | undefined): number {
  if (typeof value === 'number') return Math.trunc(Number(value.toFixed(2))) || 0;
  const digits = AMOUNT.exec((value ?? '').replace(/\s/g, ''))?.[1] ?? '0';
  return Number(digits.replace(/[.,]/g, '')) || 0;
}

export const formatMoney = (value: number | string | null | undefined): string => group(String(readAmount(value)));

/** "480.700 VNĐ" */
export const formatVnd = (value: number | string | null | undefined): string => `${formatMoney(value)} VNĐ`;

/** A number with its decimals after a ",", at most four unless told otherwise; nothing for a missing one. */
export function formatNumber(value: number | string | null | undefined, most = 4): string {
  const number = value === '' || value === null ? NaN : Number(value);
  if (!Number.isFinite(number)) return '';
  const [whole = '', decimals] = String(Number(number.toFixed(most))).split('.');
  return decimals ? `${group(whole)},${decimals}` : group(whole);
}

/** A rate as the services read it, with a decimal point: "1,5" is 1.5. */
export const readRate = (typed: string): string => typed.replace(/['":;,&=#!*^%$)(]/g, '.');
