/**
 * Makes a function that gives the value of a code, or `other` for an unknown one. Codes are compared exactly: the text
 * "1" is not the number 1.
 */
export const lookup =
  <Code, Value, Other = undefined>(rows: readonly (readonly [Code, Value])[], other?: Other) =>
  (code: unknown): Value | Other =>
    rows.find(([known]) => known === code)?.[1] ?? (other as Other);

/** Makes the entries of a picker from codes and their words. */
export const options = <Value extends string | number>(
  ...rows: readonly (readonly [Value, string])[]
): { Text: string; Value: Value }[] => rows.map(([Value, Text]) => ({ Text, Value }));
