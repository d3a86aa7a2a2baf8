/** An office of the insurer. */
export interface Unit {
  ma_donvi: string;
  /** "MB", "MT" or "MN": the north, the centre or the south. */
  vung_mien: string;
  don_vi: string;
  don_vi_eng: string;
  dia_chi: string;
  dia_chi_eng: string;
  dien_thoai: string;
  fax: string;
  hotline: string;
  email: string;
}
