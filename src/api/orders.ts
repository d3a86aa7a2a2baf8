import type { OperationRow } from './operationRow';

const car =
  `TenKH DiaChiKH TenChuXe DiaChiChuXe KhuyenMai Ma_Phong MaKH MaKhachTH TenTH DiaChiTH MaKT MaDL NgayThanhToan
  MaCBKT LoaiBK NhomKenh Kenh MoiGioi! CongTyMG MoiGioiPhi SoHD! MucDichSD TrangThaiTT HDDT! MaSoVAT TTinHDDT
  DiaChiVAT TenKHVAT NgayDau NgayCuoi LoaiSP ThamGiaTNDSBB! ThamGiaTNDSTN! ThamGiaVCX! ThamGiaLaiPhu! ThamGiaHang!
  Zalo! Viber! SMS! LoaiDon SoACNT SoDonBHNT TyLeBT SoVuBT NgayCap MaDonViNT SoDonBH MaDonVi NgayCtu MaUser
  EmailKH SoCtu LoaiXe ChoNgoi TrongTai MTNHangHoa SoTan TyLeGPHang MTNLaiPhu SoNguoiToiDa TyLeGPLaiPhu GioiHanMTN
  MTNTNDSNguoi MTNTNDSTaiSan TyLeGPTNDS GiaTriBH# GiaTriPK# TyLePhiVCX PhiBHVatChat PhiBHTNDSBB MucKT PhiBHHangHoa
  PhiBHLaiPhu PhiBHTNDS ThamGiaVatChat! MaMucDichSD MayKeo! XeChuyenDung! XeChoTien! XePickUp! XeTaiVan! XeTapLai!
  XeBus! XeCuuThuong Xetaxi XeDauKeo NamSD DongBH PhanBoDT! KhachVip! AnBKS! NgayTaiTuc TinhTrangXe TinhTrangTHBH
  BienKiemSoat HieuXe DongXe NamSX DienThoai ToChuc MaTinh SoKhung SoMay chkKDVT! AnPhi! SoTienTH# strMaDKBS
  ThamGiaDKBS! NgayDangKy GiaTriXe# GhiChuPK PhuongThucCD ListDKBSKhac! GioDau GioCuoi khach_hang pr_key
  GiaTriPin# mien_thue! CpId!` as const;

const property =
  `ma_user! ma_pkt! ma_donvi! file_GYC! MaKhach! select_PhuongThuc_ThanhToan! select_DaiLy! select_DiaDiem!
  select_DanhSach_Mahieu_ruiro! select_DanhSach_cautruc_xd! NgayThanhToan! NguoiMua_BH! Select_Ma_CanBo_KT!
  so_donbh! khach_hang! thoihan_bh! EndTime! tong_phi! tong_tienbh! phi_giamphi! pr_key! Email! ngay_batdau!
  StartTime! dia_chi! select_nhomkenh! select_kenhbh! loai_dcap! select_MoiGioi! phi_moi_gioi!
  select_phuongthuc_kt! tyle_bt! giatri_taisan! select_danhsach_msudung! pvbh_dkbs_01! pvbh_dkbs_02! link_filehd!
  sohd! Select_MaTT! MaKhachTH! DiaChi_TH! so_ctu! select_loai_dichvu! ttin_bosung! muc_khautru! nam_xaydung!
  so_tangnoi! so_tangham! dk_bs_bh_khac! diengiai_dk_bs_bh_khac! ma_sp_dichvu! ma_sovat! is_hdon_dt!
  ttin_hd_dientu! so_dienthoai! so_cmt_hochieu! nmua_hang! dchi_xhoadon! nnghe_kd! dk_thanhtoan! tyle_cnbb!
  diachi_nguoibh! sotien_bh_bentrong! CpId!
  Sign=Email+NgayThanhToan+MaKhach+thoihan_bh+ngay_batdau+tong_phi+tong_tienbh` as const;

const household =
  `ng_gdich_th! ma_gthieu! ma_tinh! ma_user! ma_pkt! ma_donvi! MaKhach! select_PhuongThuc_ThanhToan! select_DaiLy!
  select_DiaDiem! NgayThanhToan! NguoiMua_BH! Select_Ma_CanBo_KT! khach_hang! thoihan_bh! EndTime! tong_phi!
  tong_tienbh! phi_giamphi! pr_key! Email! ngay_batdau! StartTime! select_nhomkenh! select_kenhbh! loai_dcap!
  select_MoiGioi! phi_moi_gioi! select_phuongthuc_kt! MaKhachTH! DiaChi_TH! muc_khautru! nam_xaydung! ma_sovat!
  is_hdon_dt! ttin_hd_dientu! so_dienthoai! so_cmt_hochieu! nmua_hang! dchi_xhoadon! nnghe_kd! diachi_nguoibh!
  CpId! Sign=Email+NgayThanhToan+MaKhach+thoihan_bh+ngay_batdau+tong_phi+tong_tienbh gui_zalo! gui_viber! gui_sms!
  list_hangmuc! dia_chi_diadiembh!` as const;

/** Operations that create an order, or overwrite the stored one with the given key. */
export const orders = {
  taoDonBHXeMay: [
    'app/TaoDon_XeMay',
    `so_donbh ngay_cap phuongthuc_capdon ngay_dau ngay_cuoi bien_kiemsoat so_may so_khung loai_xe nhan_hieu
    nam_sanxuat ten_chuxe email so_dienthoai dia_chi nhom_kenhbh kenh_banhang canbo_khaithac ngay_thanhtoan
    phuongthuc_khaithac ma_daily ma_tinh tyle_moigioi ma_moigioi ma_khachhang gui_zalo gui_viber gui_sms ma_donvi
    ma_pkt ma_canbo_kt ma_user phuongthuc_thanhtoan so_ctu ngay_ctu tongphi_laiphu thamgia_laiphu
    muc_trachnhiem_laiphu so_nguoi_tgia_laiphu tyle_phi_laiphu an_bien_ks! pr_key ten_nguoimua_bh
    diachi_nguoimua_bh mien_thue! CpId
    Sign=ngay_dau+ngay_cuoi+bien_kiemsoat+email+phuongthuc_capdon+phuongthuc_thanhtoan+phuongthuc_khaithac+so_ctu+ngay_thanhtoan+ma_user+so_dienthoai+nhom_kenhbh+kenh_banhang+nhan_hieu+loai_xe+nam_sanxuat`,
    { takesRecord: true },
  ],
  taoDonBHOto: [
    'app/TaoDon_Auto',
    `${car}
    Sign=NgayDau+NgayCuoi+BienKiemSoat+EmailKH+PhuongThucCD+TrangThaiTT+MaKT+SoCtu+NgayThanhToan+MaUser+DienThoai+NhomKenh+Kenh+HieuXe+LoaiXe+NamSX`,
    { takesRecord: true },
  ],
  taoDonBHCHKC: [
    'app/TaoDon_AutoEmergency',
    `${car}
    Sign=BienKiemSoat+EmailKH+PhuongThucCD+TrangThaiTT+MaKT+SoCtu+NgayThanhToan+MaUser+DienThoai+NhomKenh+Kenh+HieuXe+LoaiXe+NamSX`,
    { takesRecord: true },
  ],
  taoDonBHTaiNanCaNhan: [
    'app/TaoDon_TNCN',
    `ma_user! ma_donvi! ma_pkt! uploadcontent_FileName! FileSize! EndTime! StartTime! link_filehd! so_ctu!
    select_PhuongThuc_ThanhToan! file_GYC! dien_thoai! so_don_lumo! select_Daily! MaKhach! NgayThanhToan!
    NguoiMua_BH! Select_Ma_CanBo_KT! so_donbh! khach_hang! sotien_bh! thoihan_bh! pvbh_quytac_hienhanh!
    phi_tyle_phi! tong_phi! tong_tienbh! phi_giamphi! pr_key! Email! ngay_batdau! dia_chi! select_nhomkenh!
    select_kenhbh! ma_tinh! nnghe_kd! loai_dcap! phi_moi_gioi! select_MoiGioi! select_phuongthuc_kt! tyle_bt!
    STBH__quytac_hienhanh! tyle_phi_quytac_hienhanh! hopdong! ma_sovat! is_hdon_dt! ttin_hd_dientu!
    so_cmt_hochieu! nmua_hang! dchi_xhoadon! so_nguoi_tg! NguoiDinhKem! CpId!
    Sign=ngay_batdau+NgayThanhToan+thoihan_bh`,
    { takesRecord: true },
  ],
  createDLTN_RURA: [
    'app/TaoDon_DLTN',
    `tong_songuoi_bh so_tienbh CpId! Sign=ngay_batdau+thoihan_bh+sotien_bh+tong_songuoi_bh ma_user ma_donvi ma_pkt
    uploadcontent_FileName FileSize EndTime StartTime so_ctu select_PhuongThuc_ThanhToan file_GYC dien_thoai
    ma_phongve ten_phongve so_don_lumo select_DaiLy MaKhach NgayThanhToan NguoiMua_BH Select_Ma_CanBo_KT so_donbh
    khach_hang sotien_bh dotuoi_bh thoihan_bh dkbs! phi_tyle_phi! phi_giamphi pr_key! Email ngay_batdau dia_chi
    select_nhomkenh select_kenhbh nnghe_kd loai_dcap! phi_moi_gioi select_MoiGioi select_phuongthuc_kt tyle_bt
    hopdong! ma_sovat is_hdon_dt! ttin_hd_dientu so_cmt_hochieu nmua_hang dchi_xhoadon NguoiDinhKem! hanh_trinh
    chuyen_di chon_khu_hoi! ma_tinh gui_zalo! gui_viber! gui_sms!`,
    { takesRecord: true },
  ],
  taodonBHDLQT: [
    'app/TaoDon_DLQT',
    `CpId Sign=ngay_dau+ngay_cuoi+tong_songuoi_bh ngay_dau ngay_cuoi chuongtrinh_bh! tong_songuoi_bh! con_tren18!
    con_duoi18! goi_bh NgayThanhToan ma_user ListTravel! ma_donvi pr_key ma_pkt ngay_capd ma_kh ng_gdich dia_chi
    ma_nhkenhbh ma_kenhbh ma_kh_th ng_gdich_th dia_chi_th phamvi_hdong ma_kthac ma_daily ma_cbkt dienthoai email
    HDDT! MaSoVAT TTinHDDT DiaChiVAT TenKHVAT Zalo! Viber! SMS! so_don_lumo SoDonBH SoCtu RequestId
    doituong_bh_tcd TrangThaiTT ma_tinh ma_moigioi`,
    { takesRecord: true },
  ],
  taoDonBHTaiSan: [
    'app/TaoDon_TaiSan',
    `${property} gui_zalo! gui_viber! gui_sms! ma_tinh! list_hangmuc! ng_gdich_th!`,
    { takesRecord: true },
  ],
  TaoDon_ChayRuiRo_DB: [
    'app/TaoDon_ChayRuiRo_DB',
    `ma_tinh! ${property} tyle_phi! gui_zalo! gui_viber! gui_sms! list_hangmuc! ng_gdich_th!`,
    { takesRecord: true },
  ],
  TaoDon_AnToan_HGD: ['app/TaoDon_AnToan_HGD', household, { takesRecord: true }],
  TaoDon_ToanDien_NgoiNha: ['app/TaoDon_ToanDien_NgoiNha', household, { takesRecord: true }],
  TaoDon_SKNVV_HND: [
    'app/TaoDon_SKNVV_HND',
    `ma_phong ma_khachhang ma_user ma_khaithac sohd! MaKhachTH DiaChi_TH Select_MaTT ngay_capd EndTime StartTime
    so_ctu select_PhuongThuc_ThanhToan select_DaiLy select_MoiGioi MaKhach NgayThanhToan NguoiMua_BH
    Select_Ma_CanBo_KT so_donbh khach_hang sotien_bh dotuoi_bh thoihan_bh dtbh_tamthan! dtbh_tantat! dtbh_benhtat
    giay_ycbh_size giay_ycbh_extension ma_donvi dtbh_ghichu pv_tvong_omdau_btat_sotien_bh phi_tyle_phi!
    tong_phi_temp pr_key Email ngay_batdau dia_chi select_nhomkenh select_kenhbh nnghe_kd loai_dcap! phi_moi_gioi
    select_phuongthuc_kt tyle_bt STBH_tuvong_ttat_vvien ma_sovat is_hdon_dt ttin_hd_dientu so_cmt_hochieu
    nmua_hang dchi_xhoadon gui_zalo! gui_viber! gui_sms! ma_tinh file_GYC dien_thoai dien_thoai_nmbh gioi_tinh
    CpId Sign=ngay_batdau+NgayThanhToan+thoihan_bh+ma_donvi+ma_user+ma_khachhang+ma_phong+ma_khaithac`,
    { takesRecord: true },
  ],
  TaoDon_HSDD: [
    'app/TaoDon_HSDD',
    `ma_chuongtrinh ma_user ma_tiente ma_khaithac dia_chi_th ma_khach ma_khach_th ma_phong ma_donvi
    list_nguoithamgia! ma_dkhoan_bh ma_phuongthuc_thanhtoan! ma_daily ngaythanhtoan nguoimua_bh ma_canbo_kt
    khach_hang sotien_bh! ngay_capd thoihan_bh endtime dtbh_coso_kd_sx! dtbh_thankinh_tamthan!
    dtbh_tantat_thuongtat! dtbh_sinhhoat_nhole! dtbh_khac! dtbh_ghichu pvbh_quytac_hienhanh! pvbh_quyenloi_morong
    dkbs_khac! dkbs_khac_diengiai phi_tyle_phi! tong_phi tong_tienbh! phi_giamphi! dmcpkd_tl_qdinh_hienhanh!
    dmcpkd_tl_qdinh_dieuchinh! dmcpkd_dieuchinh_diengiai pr_key! email ngay_batdau starttime dia_chi ma_nhomkenh
    ma_kenhbh nnghe_kd loai_dcap! phi_moi_gioi ma_moigioi ma_phuongthuc_kt tyle_bt stbh_tainan_khac!
    stbh_quytac_hienhanh tyle_phi_quytac_hienhanh pvbh_dkbs_01! pvbh_dkbs_02! pvbh_morong_khac_quytac_diengiai
    pvbh_dkbs_khac! pvbh_dkbs_khac_noidung pvbh_dkbs_khac_stbh pvbh_dkbs_khac_tyle_phi dmcptl_DMCPKD dmcptl_DMTL
    ma_sovat is_hdon_dt! ttin_hd_dientu nmua_hang dchi_xhoadon gui_zalo! gui_viber! gui_sms! so_dienthoai ma_tinh
    SoNguoi_HoKhau! SoNguoi_HuyetThong! SoNguoi_Thue! CpId
    Sign=email+ngaythanhtoan+thoihan_bh+ngay_batdau+tong_phi+tong_tienbh`,
    { takesRecord: true },
  ],
  TaoDon_CNKH: [
    'app/TaoDon_KHCN',
    `pr_key! StartDate StartTime EndDate EndTime NgayCap SoDonBH NguoiMuaBH DiaChi MaDaiLy NgayThanhToan MaCanBo
    SoLuongNDBH MaNhKenh MaKenh MaKthac MaDonVi MaPhong MaKhach MaKhachTH MaUser Email LoaiDon TyLeGP TyLeBT
    DNBHKhac PTThanhToan SoCtu HDDT! MaSoVAT TTinHDDT DiaChiVAT TenKHVAT TongPhi NguoiDinhKem!
    dtbh_tamthan_ungthu! dtbh_tanphe! dtbh_thuongtat! dtbh_khac! dtbh_ghichu tgc_kta! tgc_khac! songay_dkA_ombenh
    songay_dkA_benhdb songay_dkA_benhcs songay_dkA_bienchungts songay_dkA_sinhde songay_dkC_ombenh
    songay_dkC_benhdb songay_dkC_benhcs songay_dkC_bienchungts songay_dkC_sinhde tl_bangthuongtat!
    tl_bangphauthuat! tl_gycbt! tl_bbtn! SoDonLumo file_GYC FileSize uploadcontent_FileName SMS! Zalo! Viber! CpId
    Sign=StartDate+NgayThanhToan+EndDate`,
    { takesRecord: true },
  ],
} as const satisfies Record<string, OperationRow>;
