/** What every service answers: the issuance and social ones in capitals, the mobile one in small letters. */
export interface Reply {
  Status?: string | number;
  Message?: string;
  status?: string | number;
  message?: string;
}

/** The services write most amounts as numbers, some as text. */
export type Amount = string | number;

export interface CatalogueEntry {
  Text: string;
  Value: string;
  Selected?: boolean;
  /** The entry above it: the province of a district. */
  group?: string;
}

/** What the callers get, where it is more than a status. */
export interface Replies {
  danhMucRURA: CatalogueEntry[];
}

/** A policy found by its printed code; the end date has eight digits, `sodon_baohiem` is empty when nothing was found. */
export interface PolicyOnPaper {
  sodon_baohiem: string;
  so_serial: string;
  bien_kiemsoat: string;
  ngay_cuoi: string;
}
