import { readAmount } from '../utils/money';

/** A record as a service sends it, or a part of it. */
export type Sent = Record<string, unknown>;

/**
 * Makes records that have exactly the fields of the example, each a text, a whole number or a yes or no as there, so that
 * nobody has to wonder later what a service left out or wrote as text.
 */
export const reader =
  <T extends Record<string, string | number | boolean>>(example: T) =>
  (sent: Sent): T =>
    Object.fromEntries(
      Object.entries(example).map(([name, like]) => {
        const value = sent[name];
        if (typeof like === 'boolean') return [name, value === true];
        if (typeof like === 'number') return [name, readAmount(value as string | number | undefined)];
        return [name, typeof value === 'string' || typeof value === 'number' ? String(value) : ''];
      }),
    ) as T;
