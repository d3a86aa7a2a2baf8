/** Makes picker entries from codes and their labels. */
export const options = <Value extends string | number>(
  ...rows: readonly (readonly [Value, string])[]
): { Text: string; Value: Value }[] => rows.map(([Value, Text]) => ({ Text, Value }));
