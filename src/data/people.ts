import type { Translate } from '../i18n/language';
import type { TextKey } from '../i18n/tables';

/** The services keep the Vietnamese word. */
export const GENDERS = [
  { t: 'male', value: 'Nam' },
  { t: 'female', value: 'Nữ' },
] as const satisfies readonly { t: TextKey; value: string }[];

/** In the language of the moment. */
export function genderText(value: string | undefined, t: Translate): string {
  const gender = GENDERS.find(one => one.value === value);
  return gender ? t(gender.t) : (value ?? '');
}

/** Sums on offer for one person of a combined personal order. */
export const COMBINED_SUMS = [5_000_000, 7_000_000, 10_000_000];

/** Documents that go with a combined personal order, all ticked at first, and the order's flag for each. */
export const ATTACHMENTS = [
  { t: 'bang_tyle_tra_tien_thuongtat', flag: 'tl_bangthuongtat' },
  { t: 'bang_tyle_tra_tien_phauthuat', flag: 'tl_bangphauthuat' },
  { t: 'mau_giay_ycbt', flag: 'tl_gycbt' },
  { t: 'mau_bien_ban_tainan', flag: 'tl_bbtn' },
] as const satisfies readonly { t: TextKey; flag: string }[];
