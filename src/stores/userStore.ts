import { observable } from '../utils/observable';
import { api } from './api';

const texts = [
  'Token',
  'ma_user',
  /** "0" customer, "1" staff. */
  'loai_user',
  'ten_user',
  'full_name',
  'dien_thoai',
  'email',
  'dc_email',
  'dia_chi',
  'ngay_sinh',
  'tinh_tp',
  'ten_tinhtp',
  'ten_tinhtp_en',
  'quan_huyen',
  'ten_quanhuyen',
  'ten_quanhuyen_en',
  'token_key',
  'ma_donvi',
  'ma_phong',
  'ma_cbo',
  'ma_kenh',
  'ma_nhkenh',
  'loai_kenh',
  'ma_diadiem',
  'ma_gt',
  'ma_khach',
  'nhan_hieu',
  'nam_sd',
  'giatri_chon',
  /** Retail customer of the unit; the home page asks for it. */
  'khach_le',
] as const;

export interface MenuEntry {
  ten_hienthi: string;
  url: string;
}
/** What the services know of the signed-in person; what they leave out is an empty text. */
export type UserInfo = Record<(typeof texts)[number], string> & {
  /** Agent code. Only an empty one means "no agent"; for many users the services send none. */
  ma_daily?: string;
  /** What staff may sell; empty for everything. The home page asks for it. */
  menuByUser: MenuEntry[];
};

/** What was typed at the last sign-in that succeeded. */
export interface SignInPair {
  id: string;
  pw: string;
}

export interface BankAccount {
  pr_key: number;
  so_dien_thoai: string;
  so_tai_khoan: string;
  ten_ngan_hang: string;
  ten_chi_nhanh: string;
  ten_chu_tk: string;
}

/** A user record as a service sends it. */
type Reply = Record<string, unknown>;

function asUser(reply: Reply): UserInfo {
  const user = Object.fromEntries(texts.map(name => [name, String(reply[name] ?? '')])) as UserInfo;
  user.menuByUser = Array.isArray(reply.menuByUser) ? reply.menuByUser : [];
  if (typeof reply.ma_daily === 'string') user.ma_daily = reply.ma_daily;
  return user;
}

/** While nobody is signed in. */
const nobody = asUser({});

const userInfo = observable(nobody);
const userLoginInfo = observable<SignInPair | undefined>(undefined);
const isSign = observable(false);
const userAccBank = observable<BankAccount[]>([]);

export const userStore = {
  userInfo,
  userLoginInfo,
  isSign,
  userAccBank,
  /** The person came through the company's sign-on page and has to sign out there too. */
  is_iam: false,

  /** The record of `DataUser` with its `Token`; nothing of an earlier user stays. */
  signIn(record: Reply, { iam = false, pair }: { iam?: boolean; pair?: SignInPair } = {}): void {
    userInfo.set(asUser(record));
    if (pair) userLoginInfo.set(pair);
    userStore.is_iam = iam;
    if (api.switchToogle.get() === undefined) api.switchToogle.set(true);
    isSign.set(true);
  },

  /** Overlays fields of the signed-in person's record. */
  updateUser(fields: Reply): void {
    userInfo.set(asUser({ ...userInfo.get(), ...fields }));
  },

  logOut(): void {
    isSign.set(false);
    userInfo.set(nobody);
    userLoginInfo.set(undefined);
    userAccBank.set([]);
    api.isManager.set(false);
  },
};
