import { api } from '../../../stores/api';
import { type UserInfo, userStore } from '../../../stores/userStore';
import type { RecordValue } from '../../../utils/observable';

// What the orders of all products have in common. They hold codes, amounts and days, never the words shown for them,
// and one field for one thing, whoever fills it in.

/** Whose sale it is: customers get it for their province, staff pick it. */
export interface SalesData {
  /** The key of the stored order that is being changed. */
  pr_key: string;
  /** Whether staff see these fields; they do unless they cleared the box. */
  showLumo: boolean;
  /** Customer code. */
  ma_khach: string;
  ma_donvi: string;
  /** The unit's control addresses, between ";": they get the certificate too. */
  ds_email_kstt: string;
  /** Department. */
  ma_pkt: string;
  /** Channel group; "999" has no channels. */
  nhom_kenh: string;
  kenh_bh: string;
  /** "1" through an agent, "2" through a broker, any other one direct. */
  phuongthuc_kt: string;
  ma_daily: string;
  ma_moigioi: string;
  /** The officer in charge. */
  ma_canbo_kt: string;
  /** The same officer, where staff picked or a referral named one. */
  canbo_khaithac: string;
  /** List type. */
  loaibk: string;
  khuyenmai: string;
  /** "1" now, "2" on a day by contract, "3" not yet. */
  pt_thanh_toan: string;
  NgayThanhToan: string;
}

/** How the certificate is sent, besides by e-mail. */
export interface Delivery {
  isSMS: boolean;
  isZalo: boolean;
  isViber: boolean;
}

export interface Codes {
  ma_gioi_thieu: string;
  ma_giam_gia: string;
}

export interface Invoice {
  /** Whether an e-invoice is wanted. */
  getE_bill: boolean;
  buyer: string;
  taxNumber: string;
  address: string;
  detailedDescriptionTaxNumber: string;
}

/** An order under way, and who fills it in. */
export interface Draft<T> {
  order: Partial<T>;
  user: UserInfo;
  isManager: boolean;
}

export const draftOf = <T extends object>(record: RecordValue<T>): Draft<T> => ({
  order: record.get(),
  user: userStore.userInfo.get(),
  isManager: api.isManager.get(),
});

/** Only the fields that hold something: what is missing doesn't wipe out what is there. */
export const filled = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== '')) as Partial<T>;

/** The defaults for fields that are still empty; what someone cleared or unticked stays so. */
export const missing = <T extends object>(order: Partial<T>, defaults: Partial<T>): Partial<T> =>
  Object.fromEntries(Object.entries(defaults).filter(([name]) => order[name as keyof T] === undefined)) as Partial<T>;
