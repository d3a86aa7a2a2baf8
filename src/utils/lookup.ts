/**
 * Makes a function that returns the value of a code, or `other` if unknown. Codes are compared strictly: the text "1"
 * is not the number 1.
 */
export const lookup =
  <Code, Value, Other = undefined>(rows: readonly (readonly [Code, Value])[], other?: Other) =>
  (code: unknown): Value | Other =>
    rows.find(([known]) => known === code)?.[1] ?? (other as Other);

/** Makes picker entries from codes and their labels. */
export const options = <Value extends string | number>(
  ...rows: readonly (readonly [Value, string])[]
): { Text: string; Value: Value }[] => rows.map(([Value, Text]) => ({ Text, Value }));
