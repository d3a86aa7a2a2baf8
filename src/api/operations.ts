import { keys } from '../platform/settings';
import type { OperationRow } from './operationRow';
import { orders } from './orders';

/**
 * Operations with their paths, and the fields of their bodies in the order in which they are posted (`operationRow.ts`
 * explains the symbols).
 */
export const operations = {
  ...orders,

  // Sign-in, account, app version, and the rest of the mobile service
  loginRODEZERAR: [
    'mobile/LoginMyKTA',
    'Android_version=501 IOS_version=0 Password! Username! loai_OS=1',
    { args: 'Username Password', via: 'quick' },
  ],
  login: [
    'app/Login',
    'Android_version=501 IOS_version=0 Password! Username! loai_OS=1 Sign=Username+Password+Type Type! CpId!',
    { args: 'Username Password Type', signedWithoutToken: true, via: 'quick' },
  ],
  upload: [
    'mobile/upload',
    'Pr_key_kbtt_ct=679143 base_64! filename! kinh_do! ngay_chup! private_key! public_key! user_name! vi_do!',
    {
      defaults: { private_key: keys.mobile, public_key: keys.upload },
      args: 'base_64 vi_do kinh_do filename user_name ngay_chup',
      via: 'quick',
    },
  ],
  checkVersion: ['app/CheckVersion', 'version os_name CpId Sign=version', { signedWithoutToken: true, via: 'open' }],
  kiemtra_taikhoan_new: ['mobile/kiemtra_taikhoan_MyKTA', 'dien_thoai Android_version=501.0 loai_OS=1 IOS_version=0'],
  kiemtra_otp: ['mobile/kiemtra_otpMyKTA', 'dien_thoai otp!'],
  capnhat_matkhau: ['mobile/capnhat_matkhauMyKTA', 'dien_thoai otp! matkhau_moi'],
  dang_ky_taikhoan: ['mobile/dangky_taikhoanmoi_newMyKTA', 'ma_user matkhau ma_gioithieu'],
  kiemtra_taikhoan_khac: ['mobile/kiemtra_tkMyKTA', 'dien_thoai Android_version=501.0 loai_OS=1 IOS_version=0'],
  lich_su_boi_thuong_bh_cn_new: ['mobile/lich_su_boi_thuong_bh_cn_MyKTA', 'so_dien_thoai'],
  danhMucQH: ['mobile/get_quanhuyenMyKTA', 'ma_tinhtp user_name private_key public_key', { via: 'quick' }],
  capNhatUserKH: [
    'mobile/update_userMyKTA',
    'dien_thoai tinhtp quan_huyen email ten_user ngay_sinh ma_gt dia_chi private_key public_key',
    { via: 'quick' },
  ],
  Xoa_taikhoan: ['mobile/delete_user', 'dien_thoai'],
  danh_sach_tinhtp: ['mobile/danh_sach_tinhtp', 'dien_thoai'],

  // Pick lists, defaults, files, and other general data
  get_ValueDefault_UserRURA: [
    'app/Get_ValueDefault_User',
    'ma_user ma_diadiem? Type=RODEZERAR nghiep_vu CpId! Sign=ma_user+ma_diadiem+Type+nghiep_vu',
  ],
  danhMucRURA: [
    'app/Get_DanhMuc',
    'ten_dmuc ma_user ma_donvi giatri_chon parent_value CpId Sign=ten_dmuc+ma_user+ma_donvi+giatri_chon',
    { pick: 'Data', throwsRefusal: true },
  ],
  getKhachLeRURA: ['app/Get_KhachLe', 'ma_donvi CpId Sign', { pick: 'MaKhach', needsReply: true, throwsRefusal: true }],
  Get_MaLoaiXe: ['app/Get_MaLoaiXe', 'ma_trongtai! so_cho ma_nhphi? ten_loaixe? CpId Sign=ma_trongtai+so_cho'],
  danhMucQLCDCATE: [
    'app/Get_DanhMuc',
    'ten_dmuc ma_user ma_donvi giatri_chon parent_value CpId Sign=ten_dmuc+ma_user+ma_donvi+giatri_chon',
    { pick: 'DataVM', needsReply: true },
  ],
  DanhSachHangMuc: ['app/DanhSach_HangMuc', 'CpId Sign'],
  Get_DanhSach_QLBV: [
    'app/Get_DanhSach_QLBV',
    'chk_bvien_gcao current_latitude current_longitude CpId Sign=chk_bvien_gcao',
  ],
  Get_DanhSach_Gara_XCG: [
    'app/Get_DanhSach_Gara_XCG',
    'ma_loai current_latitude! current_longitude! CpId Sign=ma_loai',
  ],
  DownLoadFile: ['app/DownloadFile', 'FilePath CpId Sign', { hasLargeReply: true }],
  Get_CurrentDateTime: ['app/Get_CurrentDateTime', 'CpId Sign'],
  GetList_Menu: ['app/GetList_Menu', 'ma_user CpId Sign'],
  danhMucRURA_Locale: [
    'app/Get_DanhMuc_Locale',
    'ten_dmuc ma_user ma_donvi giatri_chon parent_value CpId Sign=ten_dmuc+ma_user+ma_donvi+giatri_chon',
    { pick: 'Data', throwsRefusal: true },
  ],
  listBanner: ['app/ListBanner', 'CpId Sign', { pick: 'ListDataFile', signedWithoutToken: true }],
  danhMucCSYT_RURA: ['app/Get_DanhSach_CSYT', 'ma_donvi CpId Sign=', { pick: 'Data' }],
  Get_Init_Auto: [
    'app/Get_InitAuto',
    `mucdich! socho! trongtai! xechotien! xepickup! xetaivan! xetaplai! xebus! xecuuthuong! xetaxi! xechuyendung!
    xedaukeo! maykeo! CpId Sign=mucdich+socho`,
  ],

  // Premiums
  tinhPhiXeMay: ['app/Get_TongPhi_XeMay', 'ngay_dau ngay_cuoi loai_xe mien_thue CpId Sign=ngay_dau+ngay_cuoi+loai_xe'],
  tinhPhiXeMayLaiPhuXe: [
    'app/Get_TongPhi_LaiPhu_XeMay',
    'ngay_dau ngay_cuoi sotien_bh soluong_nguoi_tg tyle_tangphi CpId Sign',
  ],
  tinhPhiAutoTNDS: [
    'app/Get_TongPhi_Auto_TNDS',
    `ma_trongtai so_cho ma_mdsd MayKeo XeChuyenDung XeChoTien XePickUp XeTaiVan XeTapLai XeBus XeCuuThuong Xetaxi
    XeDauKeo giodau giocuoi ngaydau ngaycuoi mtn_laiphu so_nguoi tyle_gp_laiphu philpx_nhap thamgia_laiphu
    mien_thue! CpId Sign=ma_trongtai+so_cho`,
    { takesRecord: true },
  ],
  tinhPhiAutoFull: [
    'app/Get_TongPhi_Auto',
    `ma_trongtai ma_loaixe so_cho CpId Sign=ma_trongtai+so_cho+ma_loaixe mtn_hang! so_tan! tyle_gp_hang
    mtn_laiphu#! so_nguoi#! tyle_gp_laiphu#! tong_mtn_tnds#! mtn_tnds_nguoi#! mtn_tnds_ts#! tyle_gp_tnds#!
    giatribh#! giatripk#! tylephivcx! phibhvcx#! dkbs_002 thamgia_laiphu thamgia_tnds thamgia_hang thamgia_vcx
    thamgia_tndsbb giodau giocuoi ngaydau ngaycuoi ngaycap strdkbs namsd mucktvc phi_tnds_bb_control# philpx_nhap#
    phihang_nhap# phitnds_nhap# khach_hang nhan_hieu loai_don ma_donvi so_vubt! tyle_bt giatripin#! mien_thue!`,
    { takesRecord: true },
  ],
  tinhPhiTNCN: [
    'app/Get_TongPhi_TNCN_New',
    'ngay_dau ngay_cuoi so_nguoi_tg so_tienbh CpId Sign',
    { takesRecord: true },
  ],
  tinhPhiBHDL: [
    'app/Get_TongPhi_DLTN',
    `ngay_dau ngay_cuoi so_tienbh! tong_songuoi_bh! dkbs! chon_khu_hoi! CpId
    Sign=ngay_dau+ngay_cuoi+so_tienbh+tong_songuoi_bh`,
  ],
  tinhPhiBHDLQT: [
    'app/GetTotalFeeTravel',
    `ngay_dau ngay_cuoi chuongtrinh_bh tong_songuoi_bh! con_tren18! con_duoi18! goi_bh CpId
    Sign=ngay_dau+ngay_cuoi+tong_songuoi_bh+goi_bh+chuongtrinh_bh`,
  ],
  tinhPhiTaiSan: [
    'app/Get_TongPhi_TaiSan',
    'ngay_dau ngay_cuoi sotien_bh CpId Sign=ngay_dau+ngay_cuoi+sotien_bh list_hangmuc! giatri_taisan check_tinhphi!',
    { defaults: { check_tinhphi: 0 }, args: 'ngay_dau ngay_cuoi sotien_bh giatri_taisan list_hangmuc check_tinhphi' },
  ],
  Get_TongPhi_ChayRuiRo: [
    'app/Get_TongPhi_ChayRuiRo_DB',
    'ngay_dau ngay_cuoi phi_giamphi list_hangmuc! CpId Sign=ngay_dau+ngay_cuoi',
  ],
  Get_TongPhi_SKNVV_HND: ['app/Get_TongPhi_SKNVV_HND', 'ngay_batdau thoihan_bh STBH_tuvong_ttat_vvien! CpId Sign'],
  Get_TongPhi_AnToan_HGD: [
    'app/Get_TongPhi_AnToan_HGD',
    'ngay_dau ngay_cuoi CpId Sign=ngay_dau+ngay_cuoi list_hangmuc!',
  ],
  Get_TongPhi_HSDD: ['app/Get_TongPhi_HSDD', 'ma_chuongtrinh CpId Sign'],
  Get_Phi_KHCN: ['app/Get_Phi_KHCN', 'so_tien- Data! CpId Sign=so_tien'],
  Get_TongPhi_ToanDien_NgoiNha: [
    'app/Get_TongPhi_ToanDien_NgoiNha',
    'ngay_dau ngay_cuoi CpId Sign=ngay_dau+ngay_cuoi list_hangmuc!',
  ],
  tinhPhiCHKC: [
    'app/Get_TongPhi_Emergency',
    `Chuongtrinhbh Loai_xe MayKeo! XeChuyenDung! XeChoTien! XePickUp! XeTaiVan! XeTapLai! XeBus! XeCuuThuong!
    Xetaxi! XeDauKeo! CpId Sign=Chuongtrinhbh+Loai_xe`,
  ],

  // Order details, cart, payment, referral codes
  getDsDonBHChưaTT: [
    'app/Get_ListService',
    `trang_thai_ttoan bkiem_soat dsach_donvi ma_chucvu tu_ngay den_ngay keyword ma_user CpId
    Sign=ma_user+bkiem_soat+tu_ngay+dsach_donvi+den_ngay+keyword+ma_chucvu+trang_thai_ttoan`,
  ],
  thongTinGioiThieu: ['promotion/Get_TTin_GioiThieu', 'ma_gioithieu type CpId Sign', { via: 'unchecked' }],
  getChiTietXeMay: ['app/Get_ChiTiet_XeMay', 'pr_key CpId Sign'],
  getChiTietTNCN: ['app/Get_ChiTiet_TNCN', 'pr_key CpId Sign'],
  request_Payment_RURA: [
    'pay/RequestPayment',
    `tong_sotien ma_user request_id! nguoi_thanhtoan so_dienthoai email noidung_thanhtoan phuongthuc_thanhtoan
    CpId! Sign=email+so_dienthoai+tong_sotien+phuongthuc_thanhtoan`,
  ],
  sendLink_Payment_RURA: ['pay/SendlinkPayment', 'pr_key CpId! Sign'],
  activeService_RURA: [
    'app/ActiveService',
    'pr_key trang_thai ma_user CpId! Sign=pr_key+trang_thai',
    { via: 'unchecked' },
  ],
  getChiTietOto: ['app/Get_ChiTiet_Auto', 'pr_key CpId Sign'],
  Check_Service_To_Edit_RURA: ['app/Check_Edit_Service', 'pr_key! CpId! Sign'],
  getChiTietBHDL: ['app/Get_ChiTiet_DLTN', 'pr_key CpId Sign'],
  Get_Status_Payment_Service: ['pay/Get_Status_Payment_Service', 'pr_key CpId! Sign'],
  getChiTietBHDLQT: ['app/Get_ChiTiet_DLQT', 'pr_key CpId Sign'],
  getChiTietTAISAN: ['app/Get_ChiTiet_TaiSan', 'pr_key CpId Sign'],
  Get_ChiTiet_SKNVV_HND: ['app/Get_ChiTiet_SKNVV_HND', 'pr_key CpId Sign'],
  Get_ChiTiet_AnToan_HGD: ['app/Get_ChiTiet_AnToan_HGD', 'pr_key CpId Sign'],
  Get_ChiTiet_HSDD: ['app/Get_ChiTiet_HSDD', 'pr_key! CpId Sign'],
  Get_ChiTiet_KHCN: ['app/Get_ChiTiet_KHCN', 'pr_key! CpId Sign'],
  Get_ChiTiet_ToanDien_NgoiNha: ['app/Get_ChiTiet_ToanDien_NgoiNha', 'pr_key CpId Sign'],
  DeleteService_RURA: ['app/DeleteService', 'pr_key! CpId! Sign'],

  // Contracts, lookups, inspections, photographed documents
  passPort_OCR: ['ocr/', 'operation- file_size CpId Sign'],
  tracuuLSTT: [
    'app/TraCuu_LSTT_AUTO',
    'bien_ksoat so_seri ngay_cuoi so_donbh CpId Sign=bien_ksoat',
    { args: 'so_donbh so_seri bien_ksoat ngay_cuoi', pick: 'LSTTView', needsReply: true, throwsRefusal: true },
  ],
  Get_List_QLHD: ['app/Get_List_QLHD', 'check_status! type ma_user email CpId Sign=ma_user+check_status+type'],
  Get_ChiTiet_QLHD_CNG: ['app/Get_ChiTiet_QLHD_CNG', 'pr_key! type ma_nlvl CpId Sign=pr_key+type'],
  Get_ChiTiet_QLHD_XCG: ['app/Get_ChiTiet_QLHD_XCG', 'pr_key! so_seri type CpId Sign=pr_key'],
  Add_Service_By_User: [
    'app/Add_Service_By_User',
    'ma_user! pr_key ma_nlvl so_seri! loai CpId Sign=ma_user+pr_key+loai',
    { args: 'ma_user pr_key loai ma_nlvl so_seri' },
  ],
  Upload_gddk: ['app/Upload_GDDK', 'MaDonVi pr_key_nvu data_gddk! CpId Sign=MaDonVi+pr_key_nvu'],
  Get_chitiet_gddk: ['app/Get_ChiTiet_GDDK', 'pr_key_nvu CpId Sign', { hasLargeReply: true }],
  Tracuu_Don: [
    'app/TraCuu_Don',
    'bien_ksoat so_seri ngay_cuoi so_donbh ma_sp CpId Sign=bien_ksoat',
    { args: 'so_donbh so_seri bien_ksoat ma_sp ngay_cuoi', pick: 'ListData', needsReply: true, throwsRefusal: true },
  ],
  Get_List_Attach_Infor_App: [
    'app/Get_List_Attach_Infor_App',
    'ngay_dau ma_khach ma_donvi CpId Sign=ma_donvi+ma_khach',
    { args: 'ngay_dau ma_donvi ma_khach' },
  ],
  Get_ChiTiet_XM_XCG: ['app/Get_ChiTiet_XM_XCG', 'pr_key! so_seri type CpId Sign=pr_key'],
  Delete_Service_By_User: [
    'app/Delete_Service_By_User',
    'ma_user pr_key! ma_nlvl so_seri loai CpId Sign=ma_user+pr_key+loai',
    { args: 'ma_user pr_key loai ma_nlvl so_seri' },
  ],
  Update_Infor_Insured: [
    'app/UpdateInforInsured',
    'SoThe MaDonVi pr_key_nvu SoDonBH So_cccd DienThoai data_insured! CpId Sign=MaDonVi+SoThe',
    { args: 'MaDonVi SoThe pr_key_nvu SoDonBH So_cccd DienThoai data_insured' },
  ],

  // Claims
  Get_List_History_BT: [
    'claims/Get_List_History_BT',
    'check_status! type ma_user email CpId Sign=ma_user+check_status+type',
  ],
  Get_KBTT_ChuyenKhoan: ['app/Get_KBTT_ChuyenKhoan', 'ma_user CpId Sign'],
  Add_KBTT_ChuyenKhoan: [
    'app/Add_KBTT_ChuyenKhoan',
    'so_dien_thoai so_tai_khoan ten_ngan_hang ten_chi_nhanh ten_chu_tk CpId Sign=so_dien_thoai+so_tai_khoan',
  ],
  Delete_KBTT_ChuyenKhoan_ByKey: ['app/Delete_KBTT_ChuyenKhoan_ByKey', 'pr_key CpId Sign'],
  KhaiBao_BT: [
    'claims/KhaiBao_BT',
    `ma_donvi ngay_tbao dien_thoai email so_the ten_dttt ngay_dau ngay_cuoi ngay_kham nguyen_nhan noi_dieutri
    loai_hinh_dtri ngay_nhapvien ngay_xuatvien ma_donvi_capd ten_donvi_capd ma_kh ten_kh so_donbh so_donbh_bs
    hthuc_ttoan ma_tte sotien_yc sotien_bt tenng_nhtien sotk_nghang ten_nghang ma_user so_hsbt ghi_chu pr_key
    Data_Detail! gui_hsbt ds_quyenloi CpId Sign=dien_thoai+email+ma_kh+ma_user+sotien_bt+sotien_yc`,
    { takesRecord: true },
  ],
  KhaiBao_BT_XCG: [
    'claims/KhaiBao_BT_XCG',
    `user_id loai_kbtt! ngay_kbtt tinh_trang! ma_donvi ten_donvi so_donbh ma_kthac ma_cbkt ma_nhloaixe ma_pkt ma_kh
    ten_khach dia_chi_kh ng_gdich_th so_seri bien_ksoat nhan_hieu ma_loaixe ma_dongxe nam_sx! trong_tai so_cngoi
    ngay_cap_seri ngay_dau_seri ngay_cuoi_seri dien_thoai_seri ngay_tthat thoigian_tthat dia_diemtt
    nguyen_nhan_ttat coquan_gquyet hauqua_tsan hauqua_nguoi ngay_tthatkh thoigian_tthatkh dia_diemttkh
    nguyen_nhan_ttatkh hauqua_tsankh hauqua_nguoikh ngay_gdinh ngay_hengd nguoi_lienhe dienthoai_lienhe
    gara_giamdinh tengara_gdinh gara_suachua tengara_suachua so_tienugd so_hsgd loaihinh_bh ma_user ten_user
    ma_user_gdv tao_qua_app! gui_email_kh! dang_kiem ngay_dau_dk ngay_cuoi_dk gplx hang_xe ten_lai_xe is_chu_xe!
    ten_nguoi_ky pr_key! tinh_thanh quan_huyen ngaybatdau_gplx ngaykethuc_gplx Data_Detail!=[] Data_NguyenNhan!
    ngay_suachua yeucau_quydinh! yeucau_khac loai_chupanh! CpId
    Sign=dienthoai_lienhe+hang_xe+ma_kh+ma_user+so_tienugd+ma_donvi+ma_dongxe+ma_loaixe`,
    { takesRecord: true },
  ],
  QuanLyHoSoKB: ['claims/QuanLyHoSoKB', 'ma_user da_gui CpId Sign=ma_user'],
  BoSungKhaiBao_BT: [
    'claims/BoSungKhaiBao_BT',
    'ma_donvi ghi_chu is_bsung pr_key Data_Detail! email_canbo_xuly gui_hsbt CpId Sign=pr_key',
    { args: 'ma_donvi ghi_chu pr_key is_bsung Data_Detail gui_hsbt email_canbo_xuly' },
  ],
  Get_ChiTiet_KBBT: ['claims/Get_ChiTiet_KBBT', 'pr_key_ctu CpId Sign', { hasLargeReply: true }],
  Upload_KBBT_XCG: ['claims/Upload_KBBT_XCG', 'ma_donvi pr_key_ctu! data_KBBT! CpId Sign=pr_key_ctu+ma_donvi'],
  QuanLyHoSoKBBT_XCG: ['claims/QuanLyHoSo_KBBT_XCG', 'ma_user user_id ma_user_gdv CpId Sign=user_id+ma_user'],
  Get_ChiTiet_KBBT_XCG: ['claims/Get_ChiTiet_KBBT_XCG', 'pr_key_ctu! CpId Sign', { hasLargeReply: true }],
  RURA_CHECK_KBBT: ['app/Check_KBBT_BHCN', 'so_the so_donbh ma_nlvl type CpId Sign=type'],
  preventKBBTByMaSp: [
    'claims/PreventKhaiBaoBT_BHCN',
    'ma_sp ma_ctu ma_donvi so_donbh so_the CpId Sign=ma_donvi+ma_ctu',
  ],
  Get_ChiTiet_BT_BHCN: ['app/Get_ChiTiet_BT_BHCN', 'pr_key! so_the CpId Sign=so_the'],
  UploadFile_BHCN: ['claims/UploadFile_KhaiBao_BT', 'ma_donvi pr_key Data_Detail! CpId Sign=pr_key'],

  // Social insurance: declarations
  GetDanhMucBHXH: [
    'social/Get_DanhMuc',
    'ten_dmuc ma_user ma_donvi giatri_chon ma_dk CpId Sign=ten_dmuc',
    { args: 'ten_dmuc ma_dk ma_user ma_donvi giatri_chon', pick: 'Data', throwsRefusal: true },
  ],
  getDetailBHXH: [
    'social/Get_BHXH',
    'pr_key! ma_so_bhxh! ma_ctu! noi_moi! CpId Sign=',
    { defaults: { pr_key: 0, ma_so_bhxh: '', ma_ctu: '' } },
  ],
  onSaveBHXH: [
    'social/Input_BHXH',
    `muc_tien_dong%! so_thang_dong%! so_tien_NSNN_HT%! tong_tien_NTG_dong%! tong_tien_dong%! TL_NSNN_HT%!
    TL_dong_BHXH%! TL_NSDP_HT%! so_tien_NSDP_HT%! ma_tinh_gks?! ma_huyen_gks?! ma_xa_gks?! ma_tinh?! ma_huyen?!
    ma_xa?! dia_chi_lh?! Da_co_so?! TL_dong_bhyt%! Tu_ngay_bhyt?! ngay_het_han_bhyt?! So_thang_bhyt%!
    muc_dong_hgd%! sotien_dong_BHYT%! Muc_tien_dong_bhyt%! muc_huong_bhyt%! phuong_thuc_dong_khac= ma_donvi?!
    ma_phong?! ma_cb?! ma_user?! ListBHXH_PLHGD*! so_bien_lai?! ngay_bien_lai?! CpId
    Sign=ma_ctu+so_bien_lai+tong_tien_NTG_dong+Muc_tien_dong_bhyt`,
  ],
  tinhPhiBHXH: [
    'social/Tinh_Phi_BHXH',
    `phuong_thuc_dong so_thang_dong muc_tien_dong tong_tien_dong TL_NSNN_HT so_tien_NSNN_HT TL_NSDP_HT
    so_tien_NSDP_HT tu_thang_nam phuong_thuc_dong_cu phuong_an CpId
    Sign=phuong_thuc_dong+so_thang_dong+muc_tien_dong`,
    { defaults: { TL_NSNN_HT: '' } },
  ],
  tinhPhiBHYT: [
    'social/Tinh_Phi_BHYT',
    `Ma_ctu So_thang_bhyt so_tien_NSDP_HT muc_dong_hgd TL_dong_bhyt TL_NSDP_HT TL_NSNN_HT so_tien_NSNN_HT CpId
    Sign=Ma_ctu+So_thang_bhyt+muc_dong_hgd`,
  ],
  Input_BHXH: [
    'social/Input_BHXH',
    `pr_key! ma_ctu ma_donvi ma_phong ma_cb ma_user phuong_an ho_ten ma_so_bhxh so_so_bhxh Da_co_so ngay_sinh
    chi_co_nam_sinh gioi_tinh dan_toc Quoc_tich noi_cap_gks ma_tinh_gks ma_huyen_gks ma_xa_gks dia_chi_lh ma_tinh
    ma_huyen ma_xa muc_dong_hgd ma_benhvien so_bien_lai ngay_bien_lai muc_tien_dong~! phuong_thuc_dong
    tu_thang_nam den_thang_nam tong_tien_dong^! tong_tien_NTG_dong! TL_NSNN_HT! so_tien_NSNN_HT! TL_dong_BHXH!
    ghi_chu TL_dong_bhyt! Tu_ngay_bhyt! So_thang_bhyt! so_thang_dong! so_tien_NSDP_HT! sotien_dong_BHYT!
    Muc_tien_dong_bhyt~! So_cmt ho_gia_dinh muc_huong_bhyt so_dien_thoai ListBHXH_PLHGD! noi_moi! tai_tuc!
    tenDmBhxh tenDonVi_bhxh tienLai! tienThua! ngayDk maDmBhxh maDonVi_bhxh TienHTKhac! tyleHTKhac! isTamHoanHD!
    ngay5Nam soTheBhyt dia_chi_lh_ct dia_chi_gks_ct ma_tinh_kcb ngay_het_han_bhyt CpId
    Sign=ma_ctu+so_bien_lai+tong_tien_NTG_dong+Muc_tien_dong_bhyt`,
    { takesRecord: true },
  ],
  Get_TCMSBHXH_API: ['social/GET_TCMSBHXH_API', 'maTinh maHuyen maXa hoTen isCoDau! soCmnd ngaySinh CpId Sign=maTinh'],
  Get_TCDSTVTMSBHXH_API: ['social/GET_TCDSTVTMSBHXH_API', 'smaSoBHXH CpId Sign'],
  get_BHXH_DVIBHXH_KTA: ['social/Get_BHXH_DVIBHXH_KTA', 'MA_DVI_BH ma_donvi CpId Sign='],
  get_DM_BHXH_DAILY_KTA: ['social/Get_dm_bhxh_dailykta', 'MA_DONVI CpId Sign='],
  Checkv3_BHXH: ['social/BHXH_VER_3', 'CpId Sign'],
  Checkv4_BHXH: ['social/BHXH_VER_4', 'maDonVi_bhxh CpId Sign='],
  Get_All_Donvi_BHXH: ['social/dm_bhxh_donvibaohiem', 'CpId Sign'],

  // Social insurance: lists, payment requests, files
  Get_listBHXH: ['social/Get_listBHXH', 'tu_ngay den_ngay ma_ctu ma_user ma_donvi app!=true CpId Sign='],
  Get_listBHXH_APP: [
    'social/Get_listBHXH',
    `tu_ngay den_ngay ma_ctu ma_user ma_donvi ma_so_bhxh So_cmt ho_ten phuong_an trang_thai_thanh_toan app! CpId
    Sign=`,
    { args: 'tu_ngay den_ngay ma_ctu ma_user ma_donvi trang_thai_thanh_toan ma_so_bhxh So_cmt ho_ten phuong_an app' },
  ],
  Get_BHXH: ['social/Get_BHXH', 'pr_key ma_so_bhxh CpId Sign='],
  Get_listBHXH_THANHTOAN: [
    'social/Get_listBHXH_THANHTOAN',
    'tu_ngay den_ngay ma_user ma_thanhtoan trang_thai_thanh_toan CpId Sign=ma_user',
  ],
  Get_BHXH_THANHTOAN_CT: ['social/Get_BHXH_THANHTOAN_CT', 'ma_thanhtoan CpId Sign'],
  Input_BHXH_THANHTOAN: [
    'social/Input_BHXH_THANHTOAN',
    `ma_thanhtoan ma_donvi tong_tien! ngay_thanhtoan trang_thai! ma_user ngay_tao BHXH_THANHTOAN_CT! CpId
    Sign=ma_user+tong_tien`,
    { args: 'ma_user ma_donvi ma_thanhtoan tong_tien ngay_thanhtoan trang_thai ngay_tao BHXH_THANHTOAN_CT' },
  ],
  Delete_BHXH: ['social/delete_BHXH', 'pr_key! CpId Sign'],
  Delete_BHXH_THANHTOAN: ['social/delete_BHXH_THANHTOAN', 'ma_thanhtoan ma_user CpId Sign=ma_thanhtoan'],
  DownloadFileBHXH: ['social/download_file', 'ten_file CpId Sign', { hasLargeReply: true }],
  Get_listBHXH_New: [
    'social/Get_listBHXH',
    `tu_ngay den_ngay ma_ctu ma_user ma_donvi So_cmt phuong_an ma_so_bhxh ho_ten den_ngay_bienlai_dt
    tu_ngay_bienlai_dt so_bien_lai_dt CpId Sign=`,
  ],
  Get_listBHXH_KHAC: [
    'social/Get_listBHXH_KHAC',
    'tu_ngay den_ngay ma_ctu ma_so_bhxh phuong_an ho_ten ma_user ma_donvi So_cmt CpId Sign=',
    { args: 'tu_ngay den_ngay ma_ctu ma_so_bhxh ho_ten phuong_an So_cmt ma_user ma_donvi' },
  ],
} as const satisfies Record<string, OperationRow>;
