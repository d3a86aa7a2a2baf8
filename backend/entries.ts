export interface Entry {
  Text: string;
  Value: string;
  Selected?: boolean;
}

/** Entries are "code - Vietnamese - English", or say less. */
export const entries = (...rows: [string, ...string[]][]): Entry[] =>
  rows.map(row => ({ Text: row.join(' - '), Value: row[0] }));
