import type { RawRecord } from '../src/api/read';

const asInReply = (value: unknown) =>
  value === ''
    ? null
    : String(value)
        .replace(/^(\d\d)\/(\d\d)\/(\d{4})$/, '$3-$2-$1T00:00:00')
        .replace(/^\d\d:\d\d$/, '$&:00')
        .replace(/^[1-9]\d{4,}$/, '$&.00');

/**
 * An order as a service may return it: all as text, days with a time, times with seconds, amounts with decimals, and
 * empty texts as null. Lists stay unchanged.
 */
export const asStored = (body: object): RawRecord =>
  Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, Array.isArray(value) ? value : asInReply(value)]),
  );
