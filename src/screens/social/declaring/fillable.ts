import { untouched } from '../../../forms/draft';

/** Fields that belong together: if the user changes one, all of them count as changed. */
const together = [
  ['ma_tinh', 'ma_huyen', 'ma_xa'],
  ['chi_co_nam_sinh', 'ngay_sinh'],
  ['ma_ctu', 'muc_huong_bhyt', 'TL_NSNN_HT'],
  ['ma_tinh_kcb', 'ma_benhvien'],
  ['phuong_thuc_dong', 'so_thang'],
  ['TL_NSDP_HT', 'so_tien_NSDP_HT'],
];

/** What a response may fill in: fields that the user hasn't changed since `before`. */
export function fillable<T extends object>(found: Partial<T>, before: Partial<T> = {}, now: Partial<T> = {}) {
  const isChanged = (name: string) => now[name as keyof T] !== before[name as keyof T];
  const answered = together.filter(names => names.some(isChanged)).flat();
  return Object.fromEntries(
    Object.entries(untouched(found, before, now)).filter(([name]) => !answered.includes(name)),
  ) as Partial<T>;
}
