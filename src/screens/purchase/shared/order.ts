// What the orders of all products have in common. They hold codes, amounts and days, never the words shown for them,
// and one field for one thing, whoever fills it in.

/** Whose sale it is: customers get it for their province, staff pick it. */
export interface SalesData {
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
  /** Unit of who sent the customer, once the code was looked up and as long as it stands there. */
  ma_donvi_gthieu: string;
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

/** Who buys the cover. */
export interface Buyer {
  ownerNameThamGia: string;
  ownerAddressThamGia: string;
  phoneNumber: string;
  email: string;
  /** Of the identity card. */
  idNumber: string;
  /** The photo of that card; it isn't sent. */
  buyerPhoto: string;
  /** Province. */
  ma_tinh: string;
}

/** Who gets the money, where that isn't the buyer. */
export interface Beneficiary {
  ng_gdich_th: string;
  dia_chi_th: string;
}

export interface Period {
  ngayDauBH: string;
  /** Where it can be chosen, and of stored orders: in all other forms it follows from the start. */
  ngayCuoiBH: string;
  GioDau: string;
  GioCuoi: string;
  /** Years: "1", "1.5" … "3". */
  incurrenceTimeVal: string;
}
