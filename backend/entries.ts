export interface Entry {
  Text: string;
  Value: string;
  Selected?: boolean;
}

/** Texts are "code - Vietnamese - English", or "code - Vietnamese" without an English text. */
export const entries = (...rows: [string, ...string[]][]): Entry[] =>
  rows.map(row => ({ Text: row.join(' - '), Value: row[0] }));
