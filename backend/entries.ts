export interface Entry {
  Text: string;
  Value: string;
  Selected?: boolean;
}

/** Texts are "code - Vietnamese - English", or only the first parts. */
export const entries = (...rows: [string, ...string[]][]): Entry[] =>
  rows.map(row => ({ Text: row.join(' - '), Value: row[0] }));
