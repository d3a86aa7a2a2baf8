import type { Language, TextKey } from '../../i18n/language';
import type { UserInfo } from '../../stores/userStore';
import { isDay } from '../../utils/dates';
import { validateEmail, validatePhone } from '../../utils/text';

/** What customers can change about themselves; places are shown by name and sent by code. */
export interface Profile {
  ten_user: string;
  dien_thoai: string;
  ma_gt: string;
  ngay_sinh: string;
  email: string;
  tinh_tp: string;
  provinceName: string;
  quan_huyen: string;
  districtName: string;
  dia_chi: string;
}

export const profileOf = (user: UserInfo, language: Language): Profile => ({
  ten_user: user.ten_user,
  dien_thoai: user.dien_thoai,
  ma_gt: user.ma_gt,
  ngay_sinh: user.ngay_sinh,
  email: user.email,
  tinh_tp: user.tinh_tp,
  provinceName: language === 'en' ? user.ten_tinhtp_en : user.ten_tinhtp,
  quan_huyen: user.quan_huyen,
  districtName: language === 'en' ? user.ten_quanhuyen_en : user.ten_quanhuyen,
  dia_chi: user.dia_chi,
});

/** The services write the second one for customers whose birthday they don't know. */
const noBirthday = ['', '01/01/1900'];

/** The first thing that is wrong. */
export function faultOf({ dien_thoai, email, ngay_sinh }: Profile): TextKey | undefined {
  if (!dien_thoai) return 'msg_nhap_sdt_day_du';
  if (!validatePhone(dien_thoai)) return 'msg_nhap_sdt_hop_le';
  if (email && !validateEmail(email)) return 'msg_nhap_email_hop_le';
  if (!noBirthday.includes(ngay_sinh) && !isDay(ngay_sinh)) return 'ngaysinhmsg';
  return undefined;
}
