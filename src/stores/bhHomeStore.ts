import { recordValue } from '../utils/observable';

/** An entry of a list that the services keep. */
export interface CatalogueEntry {
  Text: string;
  Value: string;
  Selected?: boolean;
}

type ListField =
  | 'TinhTPList'
  | 'DmLoaixeList'
  | 'DmMKTList'
  | 'agent'
  | 'cbktList'
  | 'ptktList'
  | 'khachhangList'
  | 'nhomKenhList'
  | 'kenhBHList'
  | 'LoaibkList'
  | 'khuyenMaiList';

/** Pick lists that many forms share. A list that hasn't arrived is missing. */
export type HomeInfo = Record<ListField, CatalogueEntry[]>;

export const bhHomeStore = {
  bhHomeInfo: recordValue<HomeInfo>(),
  /** Asks for those of the lists that are missing. */
  ensure: async (_fields?: ListField[]): Promise<void> => {},
};
