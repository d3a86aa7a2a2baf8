import type { CatalogueName } from '../../../api/names';
import type { CatalogueEntry } from '../../../api/replies';
import type { TextKey } from '../../../i18n/language';
import type { HomeInfo } from '../../../stores/bhHomeStore';
import type { UserInfo } from '../../../stores/userStore';
import type { SalesData } from './order';

type Sale = Partial<SalesData>;

export interface SalesControl {
  t: TextKey;
  /** A list that is there for everyone … */
  list?: 'nhomKenhList' | 'cbktList' | 'ptktList' | 'khachhangList';
  /** … or a catalogue that hangs on another pick. */
  catalogue?: (sale: Sale, user: UserInfo) => { name: CatalogueName; parent: string; chosen?: string } | undefined;
  held: (sale: Sale) => string | undefined;
  pick: (code: string) => Sale;
  isShown?: (sale: Sale) => boolean;
  isLocked?: (user: UserInfo) => boolean;
  /** People and companies are shown as their texts are, with their codes. */
  raw?: boolean;
  /** Only the name is shown once it is picked. */
  cut?: boolean;
}

const hasChannels = ({ nhom_kenh }: Sale) => nhom_kenh !== '999';
const throughAgent = ({ phuongthuc_kt }: Sale) => phuongthuc_kt === '1';
const throughBroker = ({ phuongthuc_kt }: Sale) => phuongthuc_kt === '2';

/** What staff say of a sale. What hangs on another pick is emptied with it. */
export const salesControls = {
  group: {
    t: 'group_bh',
    list: 'nhomKenhList',
    held: sale => sale.nhom_kenh,
    pick: nhom_kenh => ({ nhom_kenh, kenh_bh: '' }),
  },
  channel: {
    t: 'sales_channel',
    catalogue: sale => (sale.nhom_kenh && hasChannels(sale) ? { name: 'KENHBH', parent: sale.nhom_kenh } : undefined),
    held: sale => sale.kenh_bh,
    pick: kenh_bh => ({ kenh_bh }),
    isShown: hasChannels,
  },
  officer: {
    t: 'mining_officer',
    list: 'cbktList',
    held: sale => sale.ma_canbo_kt,
    pick: code => ({ ma_canbo_kt: code, canbo_khaithac: code }),
    isLocked: user => !!user.ma_cbo,
    raw: true,
    cut: true,
  },
  method: {
    t: 'mining_method',
    list: 'ptktList',
    held: sale => sale.phuongthuc_kt,
    pick: phuongthuc_kt => ({ phuongthuc_kt, ma_daily: '', ma_moigioi: '' }),
    isLocked: user => !user.ma_daily,
  },
  agent: {
    t: 'agency',
    catalogue: (sale, user) => (throughAgent(sale) ? { name: 'DAILY', parent: '1', chosen: user.ma_daily } : undefined),
    held: sale => sale.ma_daily,
    pick: ma_daily => ({ ma_daily }),
    isShown: throughAgent,
    raw: true,
  },
  broker: {
    t: 'moigioi',
    catalogue: (sale, user) =>
      throughBroker(sale) ? { name: 'MOIGIOI', parent: '2', chosen: user.ma_daily } : undefined,
    held: sale => sale.ma_moigioi,
    pick: ma_moigioi => ({ ma_moigioi }),
    isShown: throughBroker,
    raw: true,
  },
  customer: {
    t: 'customer',
    list: 'khachhangList',
    held: sale => sale.ma_khach,
    pick: ma_khach => ({ ma_khach }),
    raw: true,
  },
} as const satisfies Record<string, SalesControl>;

const own = (list: CatalogueEntry[] = []) => list.find(entry => entry.Selected)?.Value;
const known = (list: CatalogueEntry[] = [], code: string) => list.find(entry => entry.Value === code)?.Value;

/** What staff usually say: their own group, channel, officer and agent, and the retail customer of their unit. */
export function likelySale(lists: Partial<HomeInfo>, { ma_daily, khach_le }: UserInfo): Sale {
  const officer = own(lists.cbktList);
  return {
    nhom_kenh: own(lists.nhomKenhList),
    kenh_bh: own(lists.kenhBHList),
    ma_canbo_kt: officer,
    canbo_khaithac: officer,
    phuongthuc_kt: known(lists.ptktList, ma_daily ? '1' : '32'),
    ma_daily,
    ma_khach: known(lists.khachhangList, khach_le),
  };
}
