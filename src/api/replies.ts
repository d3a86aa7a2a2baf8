import type { Sent } from './read';

/** What every service answers: the issuance and social ones in capitals, the mobile one in small letters. */
export interface Reply {
  Status?: string | number;
  Message?: string;
  status?: string | number;
  message?: string;
}

/** The services write most amounts as numbers, some as text. */
export type Amount = string | number;

export interface CatalogueEntry {
  Text: string;
  Value: string;
  Selected?: boolean;
  /** The entry above it: the province of a district. */
  group?: string;
}
/** Provinces by region. */
export interface CatalogueGroup {
  category_name: string;
  category_value: string;
  Value: string;
  subcategory: CatalogueEntry[];
}

/** The staff's token stands beside the user, a customer's among the user's fields. */
type SignIn = Reply & { DataUser?: Sent; Token?: string };
type Catalogue = Reply & { Data?: CatalogueEntry[] };
export type List = Reply & { ListData?: Sent[] | null };
/** The stored order, under the names with which it was posted. */
type Stored = Reply & { Data?: Sent | '' };
type Created = Reply & { Pr_key?: Amount };
/** Orders: may it still be changed? Payments: is it paid? 1 is yes. */
type Check = Reply & { check_value?: Amount };
type Fee = Reply & { TotalFee?: Amount };
type PropertyFee = Reply & { tong_phi?: Amount; phi_khong_vat?: Amount };
type CarFee = Fee & {
  phi_tndsbb?: Amount;
  phi_tnds?: Amount;
  phi_hang?: Amount;
  phi_lpx?: Amount;
  phi_vcx?: Amount;
};
/** A vehicle's contract with its settled claims. */
type Policy = Reply & { Data?: Sent; DataBoiThuong?: Sent[] };
/** What state and province add to a contribution. */
type Supported = Reply & { so_tien_NSNN_HT?: Amount; so_tien_NSDP_HT?: Amount };
/** Fields of a photographed paper, as read. */
type Paper = Record<string, string | undefined>;

/** What the callers get, where it is more than a status. */
export interface Replies {
  login: SignIn;
  loginRODEZERAR: SignIn;
  /** The changed record itself; a refusal has a `status`. */
  capNhatUserKH: Reply & Sent;
  danh_sach_tinhtp: Reply & { DataUserTP?: Sent[] };

  danhMucRURA: CatalogueEntry[];
  danhMucRURA_Locale: CatalogueEntry[];
  danhMucQLCDCATE: CatalogueGroup[];
  GetDanhMucBHXH: CatalogueEntry[];
  danhMucCSYT_RURA: CatalogueEntry[];
  Get_All_Donvi_BHXH: Catalogue;
  get_ValueDefault_UserRURA: Reply & { DataValue?: Sent };
  getKhachLeRURA: string;
  GetList_Menu: Reply & { DataMenu?: { ten_hienthi: string; url: string; MenuLumo: boolean }[] };
  /** Two addresses, joined by ";": the Vietnamese picture and the English one. */
  listBanner: { path_url: string }[];
  Get_MaLoaiXe: Reply & { ma_loaixe?: string; ten_loaixe?: string };
  Get_Init_Auto: Reply & { Data?: Sent };
  DownLoadFile: Reply & { Data?: string };
  Get_CurrentDateTime: Reply & { Data?: string };
  DanhSachHangMuc: List;
  Get_DanhSach_QLBV: List;
  Get_DanhSach_Gara_XCG: List;

  tinhPhiXeMay: Fee;
  tinhPhiXeMayLaiPhuXe: Fee;
  tinhPhiAutoTNDS: CarFee & { ma_loaixe?: string };
  tinhPhiAutoFull: CarFee & { phi_pin?: Amount; tylephi_chuanvcx?: Amount };
  tinhPhiCHKC: Fee & { phi_chuavat?: Amount };
  tinhPhiTNCN: Fee & { PhiNguoi_Nam?: Amount; TyLe_Phi?: Amount; PhiKhong_VAT?: Amount };
  tinhPhiBHDL: Fee;
  tinhPhiBHDLQT: PropertyFee;
  tinhPhiTaiSan: PropertyFee;
  Get_TongPhi_ChayRuiRo: PropertyFee;
  Get_TongPhi_AnToan_HGD: PropertyFee;
  Get_TongPhi_ToanDien_NgoiNha: PropertyFee;
  Get_TongPhi_SKNVV_HND: Fee & { TyLe_Phi?: Amount };
  Get_TongPhi_HSDD: Fee & { TyLe_Phi?: Amount };
  /** The persons, each with its `phibh`. */
  Get_Phi_KHCN: Reply & { Data?: Sent[] };

  taoDonBHXeMay: Created;
  taoDonBHOto: Created;
  taoDonBHCHKC: Created;
  taoDonBHTaiNanCaNhan: Created;
  createDLTN_RURA: Created;
  taodonBHDLQT: Created;
  taoDonBHTaiSan: Created;
  TaoDon_ChayRuiRo_DB: Created;
  TaoDon_AnToan_HGD: Created;
  TaoDon_ToanDien_NgoiNha: Created;
  TaoDon_SKNVV_HND: Created;
  TaoDon_HSDD: Created;
  TaoDon_CNKH: Created;

  getChiTietXeMay: Stored;
  getChiTietOto: Stored;
  getChiTietTNCN: Stored;
  getChiTietBHDL: Stored;
  getChiTietBHDLQT: Stored;
  getChiTietTAISAN: Stored;
  Get_ChiTiet_AnToan_HGD: Stored;
  Get_ChiTiet_ToanDien_NgoiNha: Stored;
  Get_ChiTiet_SKNVV_HND: Stored;
  Get_ChiTiet_HSDD: Stored;
  Get_ChiTiet_KHCN: Stored;

  getDsDonBHChưaTT: List;
  Check_Service_To_Edit_RURA: Check;
  Get_Status_Payment_Service: Check;
  request_Payment_RURA: Reply & { URL_Value?: string };
  /** Unit, department, officer and agent of a referral code. */
  thongTinGioiThieu: Reply & { data?: Record<string, string | undefined> };

  Get_ChiTiet_QLHD_XCG: Policy;
  Get_ChiTiet_XM_XCG: Policy;
  /** The contract, the people it covers, their benefits, waiting periods and settled claims. */
  Get_ChiTiet_QLHD_CNG: Reply & {
    DataService?: Sent;
    DataAttach?: Sent[];
    DataBHT_CT?: Sent[];
    DataQuyenLoi?: Sent[];
    DataThoiGianCho?: Sent[];
    DataBoiThuong?: Sent[];
  };
  Get_List_Attach_Infor_App: Reply & { ListAttach?: Sent[] };
  /** Inspection papers and licences come alone, the others in a list. */
  passPort_OCR: Reply & { data?: { info?: Paper } | { info?: Paper }[] };
  tracuuLSTT: Sent[];
  Tracuu_Don: Sent[];
  Get_List_QLHD: List;
  Get_chitiet_gddk: Reply & { data_gddk?: Sent[] };
  QuanLyHoSoKB: List;
  QuanLyHoSoKBBT_XCG: List;
  Get_KBTT_ChuyenKhoan: List;
  Get_List_History_BT: Reply & { DataBoiThuong?: Sent[] };
  /** The stored claim, and the people whom its contract covers. */
  Get_ChiTiet_KBBT: Reply & { Data_Detail?: Sent; Detail_Attach?: Sent[] };
  Get_ChiTiet_KBBT_XCG: Reply & { Data_Detail?: Sent };
  /** The insured person, the settled claims and the papers that are asked for. */
  Get_ChiTiet_BT_BHCN: Reply & { DataAttach?: Sent[]; DataBoiThuong?: Sent[]; DataTaiLieuBoiThuong?: Sent[] };
  /** The most that may be claimed for this treatment. */
  RURA_CHECK_KBBT: Reply & { So_tien?: Amount };
  /** Status "-504": nothing can be claimed here, for this reason. */
  preventKBBTByMaSp: Reply & { MessageVi?: string; MessageEn?: string };
  KhaiBao_BT: Created;
  KhaiBao_BT_XCG: Created;
  BoSungKhaiBao_BT: Created;

  /** User and unit codes, each joined by ",". */
  Checkv3_BHXH: Reply & { DATA?: { user: string; donvi: string } };
  /** The stored records of a person; none for a number that nobody has. */
  getDetailBHXH: List;
  /** Status 1 for one person found, -1 for nobody. */
  Get_TCMSBHXH_API: Reply & {
    maSoBhxh?: string;
    hoTen?: string;
    gioiTinh?: string;
    ngaySinh?: string;
    maHo?: string;
    diaChi?: string;
    soCmnd?: string;
    trangThai?: string;
  };
  tinhPhiBHXH: Supported & { tong_tien_NTG_dong?: Amount; tienLai?: Amount; tong_tien_dong?: Amount };
  tinhPhiBHYT: Supported & { Muc_tien_dong_bhyt?: Amount; sotien_dong_BHYT?: Amount };
  get_BHXH_DVIBHXH_KTA: Reply & { ListData?: { MA_DVI_BH: string; TEN_DVI_BH: string; ma_donvi?: string }[] };
  get_DM_BHXH_DAILY_KTA: Reply & {
    ListData?: { MA_DONVI: string; MA_DVI_BH: string; ma_ctu: string; MA_DLY_KTA: string; ten: string }[];
  };
  Get_BHXH: List;
  Get_listBHXH_APP: List;
  Get_listBHXH_New: List;
  Get_listBHXH_KHAC: List;
  Get_listBHXH_THANHTOAN: List;
  /** Ways to pay the new request by bank transfer. */
  Input_BHXH_THANHTOAN: Reply & { lst_qr_tt?: Sent[] };
  /** A PDF in base64. */
  DownloadFileBHXH: Reply & { FileSize?: string };
}

/** A policy found by its printed code; the end date has eight digits, `sodon_baohiem` is empty when nothing was found. */
export interface PolicyOnPaper {
  sodon_baohiem: string;
  so_serial: string;
  bien_kiemsoat: string;
  ngay_cuoi: string;
}
