import type { UserInfo } from '../../../stores/userStore';
import { carBody, type CarProduct } from './car';
import { carPremiumInputs, fromCarPremium, pricedKindInputs, rescueInputs } from './carPremium';
import type { VehicleDraft, VehicleOrder } from './record';

beforeAll(() => jest.useFakeTimers({ now: new Date(2027, 2, 1, 14, 5) }));
afterAll(() => jest.useRealTimers());

const user = {
  ...{ ma_user: 'AN01', dien_thoai: '0900000002', dc_email: 'staff@example.com' },
  ...{ ma_donvi: '31', ma_phong: '3101', ma_cbo: 'CB31', khach_le: 'KL31', ma_nhkenh: '008', ma_kenh: '802' },
  ma_daily: 'DL31',
} as UserInfo;

/** Amounts as people type them, and as the services write them. */
const order: Partial<VehicleOrder> = {
  ownerNameThamGia: 'Anh',
  ownerAddressThamGia: '12 Phố Huế',
  ownerName: 'LÊ MINH ANH',
  ownerAddress: 'Hà Nội',
  phoneNumber: '0900000005',
  email: 'anh@example.com',
  ds_email_kstt: 'kstt@example.com',
  ma_tinh: '01',
  ...{ khuyenmai: 'KM1', NgayThanhToan: '05/03/2027', phuongthuc_kt: '2', ma_moigioi: 'MG01', nhom_kenh: '012' },
  ...{ getE_bill: true, buyer: 'KTA', taxNumber: '0101', address: 'Huế', detailedDescriptionTaxNumber: 'Phòng 5' },
  ...{ vehicleID: '30A1', frameNumber: 'F1', machineNumber: 'M1', sitNumber: '5' },
  ...{ weight: '1200', ma_loai_xe_phi: 'LX05', nhanhieuval: 'H01', dongxeval: 'D01' },
  ...{ Txtnam_sx: '2024', TxtTgian_dky: '02/2025', mucdich_sdung: 'MD1' },
  ...{ ngayDauBH: '01/03/2027', ngayCuoiBH: '01/03/2028', GioDau: '08:30', GioCuoi: '09:30', incurrenceTimeVal: '2.5' },
  ...{ join_insurrance: true, so_nguoi_TG: '4', muc_trach_nhiem: '10000000', phi_lpx: '40000.00' },
  ...{ so_tien: '500.000.000', giatrixe: '600.000.000', gia_tri_lt: '5.000.000', ten_pk_lt: 'Loa' },
  ...{ gia_tri_pindien: '7.000.000', list_dkbs_result: '040014,040019', mkt_val: 'MKT01' },
  ...{ TyLePhiVCX: '1,5', phi_vcx: '6.000.000', phi_tndsbb: '480700.00', chkthamgia_tndsbb: true },
  ...{ ThamGiaTNDSTN: true, GioiHanMTN: '900.000.000', MTNTNDSNguoi: '200.000.000', MTNTNDSTaiSan: '300.000.000' },
  ...{ TyLeGPTNDS: '10', PhiBHTNDS: '70000.00' },
  ...{ ThamGiaHang: true, MTNHangHoa: '20.000.000', SoTan: '2.5', PhiBHHangHoa: 90000 },
  ...{ chkHDDT: true, TinhTrangTHBH: true, LoaiDon: '01', MaDonViNT: '32', SoDonBHNT: 'SD1', tyle_bt: 0.4 },
  ...{ isZalo: true, tongphi_bh: '330000.00' },
};
const staffs: VehicleDraft = { order, user, isManager: true };

test('an order for material damage says everything the service asks for', () => {
  expect(carBody('damage', staffs)).toEqual({
    ...{ TenKH: 'Anh', DiaChiKH: '12 Phố Huế', DienThoai: '0900000005', MaTinh: '01', ToChuc: 'CN' },
    EmailKH: 'anh@example.com;kstt@example.com',
    ...{ TenChuXe: 'LÊ MINH ANH', DiaChiChuXe: 'Hà Nội', TenTH: 'LÊ MINH ANH', DiaChiTH: 'Hà Nội', SoTienTH: 0 },
    ...{ KhuyenMai: 'KM1', MaKH: 'KL31', MaKhachTH: 'KL31', MaDonVi: '31', Ma_Phong: '3101', MaCBKT: 'CB31' },
    ...{ MaUser: 'AN01', khach_hang: false, pr_key: '0', LoaiBK: '05010116', NhomKenh: '012', Kenh: '802' },
    ...{ MaKT: '2', MaDL: '', MoiGioi: true, CongTyMG: 'MG01', MoiGioiPhi: 0 },
    ...{ NgayThanhToan: '05/03/2027', TrangThaiTT: 1, SoHD: true, LoaiSP: 'AUTOALL', PhuongThucCD: 'DIENTU' },
    ...{ HDDT: true, MaSoVAT: '0101', TTinHDDT: 'Phòng 5', DiaChiVAT: 'Huế', TenKHVAT: 'KTA' },
    ...{ NgayDau: '01/03/2027', NgayCuoi: '01/03/2028', GioDau: '08:30', GioCuoi: '09:30' },
    ...{ NgayCap: '01/03/2027', NgayCtu: '01/03/2027', SoDonBH: '', SoCtu: '', SoACNT: '' },
    ...{ LoaiDon: '01', MaDonViNT: '32', SoDonBHNT: 'SD1', TyLeBT: 0.4, SoVuBT: 0, NgayTaiTuc: '', TinhTrangXe: '' },
    ...{ Zalo: true, Viber: false, SMS: false, AnPhi: false, DongBH: '0', PhanBoDT: false, KhachVip: false },
    ...{ BienKiemSoat: '30A1', AnBKS: false, SoKhung: 'F1', SoMay: 'M1', LoaiXe: 'LX05', ChoNgoi: 5, TrongTai: '1200' },
    ...{ MucDichSD: 'MD1', HieuXe: 'H01', DongXe: 'D01', NamSX: '2024', NamSD: '02/2025', NgayDangKy: '' },
    ...{ MaMucDichSD: 0, Xetaxi: false, XeTaiVan: false, XePickUp: false, XeBus: false, XeCuuThuong: false },
    ...{ XeTapLai: false, XeChoTien: false, XeChuyenDung: false, XeDauKeo: false, MayKeo: false, chkKDVT: true },
    ...{ GiaTriBH: 500000000, GiaTriXe: 600000000, GiaTriPK: 5000000, GhiChuPK: 'Loa', GiaTriPin: 7000000 },
    ...{ strMaDKBS: '040014,040019', ThamGiaDKBS: false, ListDKBSKhac: [], MucKT: 'MKT01', TinhTrangTHBH: 'TTTG1.01' },
    ...{ ThamGiaVCX: true, ThamGiaVatChat: true, TyLePhiVCX: '1,5', PhiBHVatChat: 6000000 },
    ...{ ThamGiaTNDSBB: true, PhiBHTNDSBB: 480700, mien_thue: false },
    ...{ ThamGiaLaiPhu: true, MTNLaiPhu: 10000000, SoNguoiToiDa: '4', TyLeGPLaiPhu: '0', PhiBHLaiPhu: 40000 },
    ...{ ThamGiaTNDSTN: true, GioiHanMTN: 900000000, MTNTNDSNguoi: 200000000, MTNTNDSTaiSan: 300000000 },
    ...{ TyLeGPTNDS: '10', PhiBHTNDS: 70000 },
    ...{ ThamGiaHang: true, MTNHangHoa: 20000000, SoTan: '2.5', TyLeGPHang: '0', PhiBHHangHoa: 90000 },
  });
});

const driven: Partial<VehicleOrder> = { carType: 2, taxi: true, vanVT: true, van: true, moneyTruck: true };
const bare: Partial<VehicleOrder> = { ...driven, ownerName: 'An', sitNumber: '5', incurrenceTimeVal: '2.5' };

test.each<[string, CarProduct, Partial<VehicleDraft>, object]>([
  [
    'liability goes on for so many months, without brand and model',
    'liability',
    { order: { ...order, ...driven } },
    {
      ...{ LoaiSP: 'AUTO3PAR', NgayDau: '01/03/2027', NgayCuoi: '01/09/2029', LoaiDon: '02', GiaTriBH: 0 },
      ...{ ThamGiaTNDSBB: true, ThamGiaVCX: false, ThamGiaVatChat: false, TrongTai: '99999', MaMucDichSD: 2 },
      ...{ HieuXe: '099', DongXe: '0990100', NamSX: '', NamSD: '2027' },
      ...{ Xetaxi: true, XeTaiVan: true, XeChoTien: false, XePickUp: false },
    },
  ],
  [
    'rescue goes on for a year from today, whatever the order said before it was changed',
    'rescue',
    { order: { ...order, ...driven, ngayDauBH: '01/02/2027', ngayCuoiBH: '01/02/2028', ngay_cap: '31/01/2027' } },
    {
      ...{ LoaiSP: 'AUTO_KHANCAP', NgayDau: '01/03/2027', NgayCuoi: '01/03/2028', NgayCap: '01/03/2027' },
      ...{ GiaTriBH: 330000, ThamGiaTNDSBB: false, ThamGiaVCX: false, HieuXe: 'H01', NamSX: '2024', NamSD: '2024' },
    },
  ],
  [
    "staff's short order falls back to their own data",
    'liability',
    { order: { ...bare, phuongthuc_kt: '1' } },
    {
      ...{ TenKH: 'An', NhomKenh: '008', Kenh: '802' },
      ...{ MaDL: 'DL31', CongTyMG: '', MTNLaiPhu: 0, SoNguoiToiDa: 0, GioiHanMTN: 0, MTNHangHoa: 0 },
      ...{ GioDau: '14:05', GioCuoi: '14:05', NgayThanhToan: '01/03/2027' },
    },
  ],
  [
    "a customer's falls back to nothing",
    'liability',
    { order: { ...bare, phuongthuc_kt: '1' }, isManager: false },
    { EmailKH: '', NhomKenh: '', MaDL: '', MaKH: '', MaDonVi: '', LoaiBK: '05010116', khach_hang: true },
  ],
  [
    'a stored order keeps its own data',
    'liability',
    { order: { ...bare, pr_key: '1001', phuongthuc_kt: '1', ma_donvi: '05', loaibk: 'LBK' } },
    { pr_key: '1001', EmailKH: '', MaDonVi: '05', Ma_Phong: '', MaCBKT: '', MaDL: '', NhomKenh: '', LoaiBK: 'LBK' },
  ],
  [
    'a car without a plate goes by its frame number',
    'liability',
    { order: { ...order, hasVehicleID: true } },
    { BienKiemSoat: 'F1', AnBKS: true },
  ],
])('%s', (_, product, draft, body) => {
  expect(carBody(product, { ...staffs, ...draft })).toMatchObject(body);
});

test('premiums are asked for with plain amounts', () => {
  expect(pricedKindInputs({ sitNumber: '5', nhomphival: 'N1', tenloaixe_xcg: 'Xe con - Cars' }, 'en')).toEqual({
    ma_trongtai: '99999',
    so_cho: '5',
    ma_nhphi: 'N1',
    ten_loaixe: 'Xe con',
  });
  expect(carPremiumInputs(staffs, 'LX05')).toMatchObject({
    ...{ ma_loaixe: 'LX05', ma_donvi: '31', khach_hang: false, thamgia_vcx: true, thamgia_tndsbb: true },
    ...{ giatribh: '500000000', giatripk: '5000000', giatripin: '7000000', phibhvcx: '6000000', philpx_nhap: '40000' },
    ...{ mtn_laiphu: '10000000', so_nguoi: '4', tylephivcx: '1.5', ngaycap: '01/03/2027', namsd: '02/2025' },
  });
  const reduced = { ...staffs, order: { ...order, TyLeGPLaiPhu: '2,5' } };
  expect(carPremiumInputs(reduced)).toHaveProperty('tyle_gp_laiphu', '2.5');
  const noUse = {
    ...{ Xetaxi: false, XeTaiVan: false, XePickUp: false, XeChoTien: false, XeTapLai: false, XeBus: false },
    ...{ XeCuuThuong: false, MayKeo: false, XeChuyenDung: false, XeDauKeo: false },
  };
  expect(rescueInputs(driven)).toEqual({ ...noUse, Chuongtrinhbh: '2', Loai_xe: 2, Xetaxi: true, XeTaiVan: true });
  const goods = { carType: 3, carForPracticeCH: true, motoTractor: true };
  expect(rescueInputs(goods)).toEqual({ ...noUse, Chuongtrinhbh: '2', Loai_xe: 3 });
});

test("a rate of staff's own leaves the standard premium as it was", () => {
  const phis = { phi_vcx: '7000', phi_tnds: 1, phi_lpx: 2, phi_hang: 3, phi_tndsbb: 4, phi_pin: 0 };
  const priced = fromCarPremium(
    { ...phis, TotalFee: '7010', tylephi_chuanvcx: 1.5 },
    { TyLePhiVCX: '1,2', TyLeGPHang: '0' },
  );
  expect(priced).toMatchObject({ tongphi_bh: '7010', phi_vcx: '7000', phi_lpx_chuan: 2, phi_hang_chuan: 3 });
  expect(priced).not.toHaveProperty('phi_vcx_chuan');
});
