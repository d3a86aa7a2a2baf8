import { asDay, asFlag, asText, asTime, codeIn, type RawRecord } from '../../../api/read';
import { fromBody, type FieldMap } from '../../../forms/body';
import type { PeopleOrder } from './record';

/** Fields with the same names at the services for accidents, for domestic trips and for borrowers. */
export const usualTextFields = {
  NguoiMua_BH: 'ownerNameThamGia',
  Email: 'email',
  dia_chi: 'ownerAddressThamGia',
  ma_tinh: 'ma_tinh',
  ngay_batdau: 'ngayDauBH',
  StartTime: 'GioDau',
  so_donbh: 'so_donbh',
  so_ctu: 'so_ctu',
  ma_sovat: 'taxNumber',
  ttin_hd_dientu: 'detailedDescriptionTaxNumber',
  nmua_hang: 'buyer',
  dchi_xhoadon: 'address',
  ma_donvi: 'ma_donvi',
  Select_Ma_CanBo_KT: 'ma_canbo_kt',
  select_nhomkenh: 'nhom_kenh',
  select_kenhbh: 'kenh_bh',
  select_phuongthuc_kt: 'phuongthuc_kt',
  select_MoiGioi: 'ma_moigioi',
  select_PhuongThuc_ThanhToan: 'pt_thanh_toan',
  NgayThanhToan: 'NgayThanhToan',
  MaKhach: 'ma_khach',
} as const satisfies FieldMap<PeopleOrder, string>;

/** A rate as it is sent: a number, or unchanged if the service wrote it with a comma ("0,15"). An empty rate is 0. */
export const rateToSend = (rate = ''): string | number => (Number.isNaN(Number(rate)) ? rate : Number(rate));

/** The fields that the services for accidents and for borrowers return alike. */
export const fromStoredPeopleOrder = (stored: RawRecord): Partial<PeopleOrder> => ({
  ...fromBody(usualTextFields, stored, asText),
  ngayDauBH: asDay(stored.ngay_batdau),
  GioDau: asTime(stored.StartTime),
  NgayThanhToan: asDay(stored.NgayThanhToan),
  ma_user: asText(stored.ma_user),
  ma_khach: codeIn(stored.MaKhach, ' - '),
  // requests for accident cover have `select_Daily`, but stored orders may have either spelling
  ma_daily: asText(stored.select_DaiLy) || asText(stored.select_Daily),
  ds_email_kstt: '', // the certificate goes to the buyer alone
  ngayCuoiBH: asDay(stored.thoihan_bh),
  GioCuoi: asTime(stored.EndTime),
  getE_bill: asFlag(stored.is_hdon_dt),
  nobodyIsExcluded: true,
});
