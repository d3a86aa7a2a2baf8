import type { TextKey } from '../i18n/tables';
import { readAmount } from '../utils/money';

/** Something that a home or a business can be insured for; `ty_le` is its rate in percent. */
export interface InsuredItem {
  ten_hm: TextKey;
  ma_hmuc: string;
  so_tien: string;
  ty_le: string;
  isChecked: boolean;
}
const blankItems = (names: readonly (readonly [TextKey, string])[], ty_le = ''): InsuredItem[] =>
  names.map(([ten_hm, ma_hmuc]) => ({ ten_hm, ma_hmuc, so_tien: '', ty_le, isChecked: false }));

export const fireItems = (): InsuredItem[] =>
  blankItems([
    ['hang_hoa_trong_kho', '020111'],
    ['may_moc_thiet_bi', '020112'],
    ['nha_xuong', '020113'],
  ]);

const HOUSE_FRAME = '020121';
const HOUSE_CONTENTS = '020122';
/** People of channel 906 start with a rate, others with none. */
export const houseItems = (ma_kenh: string): InsuredItem[] =>
  blankItems(
    [
      ['stbh_ngoi_nha', HOUSE_FRAME],
      ['stbh_ben_trong', HOUSE_CONTENTS],
      ['trach_nhiem_bent3', '020129'],
    ],
    ma_kenh === '906' ? '0.095' : '',
  );

/** Sums on offer for what is in a house. */
export const CONTENTS_SUMS = [150_000_000, 300_000_000, 500_000_000, 800_000_000];

/** What a business does, and the rate of its fire cover in percent. */
export const FIRE_RISKS = [
  {
    Value: '410401',
    Text: 'Cửa hàng bán lẻ xăng dầu, gas (không có hoạt động sản xuất, xử lý, chiết nạp)',
    rate: 0.3,
  },
  { Value: '410409', Text: 'Nhà chung cư/ nhà tư nhân có hoạt động sản xuất kinh doanh bán lẻ', rate: 0.2 },
  { Value: '410403', Text: 'Bar, sàn nhảy, karaoke', rate: 0.4 },
];
export const fireRate = (code: string): number => FIRE_RISKS.find(({ Value }) => Value === code)?.rate ?? 0.4;

/** An item as orders and premium requests carry it, in this order. */
export interface OrderItem {
  select_Danhsach_hangmuc: string;
  sotien_bh: number;
  tylephi_bh: string | number;
  ma_chuongtrinh?: string;
}

export const orderItems = (items: readonly InsuredItem[]): OrderItem[] =>
  items
    .filter(({ isChecked, so_tien }) => isChecked && readAmount(so_tien) > 0)
    .map(({ ma_hmuc, so_tien, ty_le }) => ({
      select_Danhsach_hangmuc: ma_hmuc,
      sotien_bh: readAmount(so_tien),
      tylephi_bh: ty_le,
    }));

/** The two items of a programme: what happens to the house and to its contents, or by electricity and otherwise. */
export const programmeItems = (
  kind: 'home' | 'electricity',
  sums: readonly [number, number],
  ma_chuongtrinh: string,
): OrderItem[] =>
  sums.some(Boolean)
    ? sums.map((sotien_bh, i) => ({
        select_Danhsach_hangmuc: { home: ['020112', '020111'], electricity: ['0001', '0002'] }[kind][i]!,
        sotien_bh,
        tylephi_bh: 0,
        ma_chuongtrinh,
      }))
    : [];

/** What the declared value of a house has to cover. */
export const houseSum = (items: readonly OrderItem[]): number =>
  items
    .filter(({ select_Danhsach_hangmuc: code }) => code === HOUSE_FRAME || code === HOUSE_CONTENTS)
    .reduce((sum, { sotien_bh }) => sum + sotien_bh, 0);

export const hasLowRate = (items: readonly OrderItem[]): boolean =>
  items.some(({ tylephi_bh }) => Number(tylephi_bh) < 0.095);
