import type { RawRecord } from '../api/read';

/** Maps each field of the request to the record's field with the same value. */
export type FieldMap<T, V> = Readonly<Record<string, FieldWith<T, V>>>;
type FieldWith<T, V> = { [K in keyof T]: T[K] extends V ? K : never }[keyof T];

export const toBody = <T, V, R extends FieldMap<T, V>>(fields: R, order: Partial<T>, empty: V) =>
  Object.fromEntries(Object.entries(fields).map(([field, name]) => [field, order[name] ?? empty])) as Record<
    keyof R,
    V
  >;

/** Reads a stored record back. If a value sent under two names comes back under only one, that one counts. */
export const fromBody = <T, V>(fields: FieldMap<T, V>, stored: RawRecord, read: (value: unknown) => V) => {
  const found = Object.entries(fields).filter(([field]) => stored[field]);
  return Object.fromEntries(
    [...Object.entries(fields), ...found].map(([field, name]) => [name, read(stored[field])]),
  ) as Partial<T>;
};
