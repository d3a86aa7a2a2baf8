import type { Sent } from '../../../api/read';
import type { UserInfo } from '../../../stores/userStore';
import type { VehicleDraft, VehicleOrder } from '../vehicle/record';
import { carLiability } from './liability';
import { carBody, type CarProduct, fromStoredCar } from './order';

beforeAll(() => jest.useFakeTimers({ now: new Date(2027, 2, 1, 14, 5) }));
afterAll(() => jest.useRealTimers());

const user = {
  ...{ ma_user: 'AN01', dien_thoai: '0900000002', dc_email: 'staff@example.com' },
  ...{ ma_donvi: '31', ma_phong: '3101', ma_cbo: 'CB31', khach_le: 'KL31', ma_nhkenh: '008', ma_kenh: '802' },
  ma_daily: 'DL31',
} as UserInfo;

/** Amounts as people type them, and as the services write them. */
const everything: Partial<VehicleOrder> = {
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
const staffs: VehicleDraft = { order: everything, user, isManager: true };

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
    { order: { ...everything, ...driven } },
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
    { order: { ...everything, ...driven, ngayDauBH: '01/02/2027', ngayCuoiBH: '01/02/2028', ngay_cap: '31/01/2027' } },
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
    { order: { ...everything, hasVehicleID: true } },
    { BienKiemSoat: 'F1', AnBKS: true },
  ],
])('%s', (_, product, draft, body) => {
  expect(carBody(product, { ...staffs, ...draft })).toMatchObject(body);
});

const car: Partial<VehicleOrder> = {
  ...{ ownerNameThamGia: 'Anh', ownerAddressThamGia: '12 Phố Huế', phoneNumber: '0900000005', ma_tinh: '01' },
  ...{ email: 'anh@example.com', ds_email_kstt: 'kstt@example.com', ownerName: 'LÊ ANH', ownerAddress: 'Hà Nội' },
  ...{ vehicleID: '30A1', frameNumber: 'F1', machineNumber: 'M1', sitNumber: '5', ma_loai_xe_phi: '0101' },
  ...{ ngayDauBH: '05/03/2027', GioDau: '08:30', GioCuoi: '08:30', isSMS: true, NgayThanhToan: '05/03/2027' },
  ...{ ma_khach: 'KL01', ma_donvi: '01', ma_pkt: '0101', nhom_kenh: '008', kenh_bh: '802', ma_canbo_kt: 'CB01' },
  ...{ phuongthuc_kt: '32', tongphi_bh: 540700, phi_tndsbb: 480700 },
};
const cover: Partial<VehicleOrder> = { join_insurrance: true, so_nguoi_TG: '4', phi_lpx: 60000 };
const brand: Partial<VehicleOrder> = { hasInforDetail: true, nhanhieuval: '011', dongxeval: '0110003' };
const damage: Partial<VehicleOrder> = {
  ...{ ...brand, ...cover, muc_trach_nhiem: '10000000', ngayCuoiBH: '05/03/2028', GioCuoi: '09:30', LoaiDon: '01' },
  ...{ Txtnam_sx: '2024', TxtTgian_dky: '02/2025', weight: '1200', mucdich_sdung: 'MD1', chkHDDT: true },
  ...{ so_tien: '500.000.000', giatrixe: '600.000.000', gia_tri_lt: '5.000.000', ten_pk_lt: 'Loa' },
  ...{ list_dkbs_result: '040014,040019', mkt_val: 'MKT1', TyLePhiVCX: '1,5', phi_vcx: '6.000.000' },
  ...{ gia_tri_pindien: '7.000.000', chkthamgia_tndsbb: true, TinhTrangTHBH: true, tyle_bt: '0.4' },
  ...{ ThamGiaTNDSTN: true, GioiHanMTN: '900.000.000', MTNTNDSNguoi: '200.000.000', TyLeGPTNDS: '10' },
  ...{ MTNTNDSTaiSan: '300.000.000', PhiBHTNDS: '70.000', MaDonViNT: '32', SoDonBHNT: 'SD1' },
  ...{ ThamGiaHang: true, MTNHangHoa: '20.000.000', SoTan: '2.5', TyLeGPHang: '5', PhiBHHangHoa: '90.000' },
};

/** What the service makes of a body before it gives the order back. */
function stored(body: Sent): Sent {
  const amounts = Object.entries(body).filter(([name]) => /^(Phi|MTN|GiaTri|GioiHan|SoNguoi)/.test(name));
  return {
    ...body,
    ...Object.fromEntries(amounts.map(([name, amount]) => [name, `${String(amount)}.00`])),
    TongPhi: '540700.00',
    SoTan: Number(body.SoTan),
    ChoNgoi: String(body.ChoNgoi),
    HDDT: String(body.HDDT),
  };
}

test.each<[string, CarProduct, Partial<VehicleOrder>, boolean?]>([
  ["a customer's liability", 'liability', { ...cover, muc_trach_nhiem: '10000000', incurrenceTimeVal: '1.5' }],
  [
    "staff's liability",
    'liability',
    { ...brand, incurrenceTimeVal: '2', carType: 1, van: true, hasMienThue: true },
    true,
  ],
  ['a taxi', 'liability', { incurrenceTimeVal: '1', carType: 2, taxi: true, vanVT: true }],
  [
    'a lorry without a plate',
    'liability',
    { incurrenceTimeVal: '1', carType: 3, weight: '1200', vehicalTractor: true, hasVehicleID: true, vehicleID: '' },
  ],
  [
    'a cover of its own, through a broker',
    'liability',
    {
      ...{ ...cover, muc_trach_nhiem: 'khac', so_tien_khac: '7.500.000', incurrenceTimeVal: '1' },
      ...{ phuongthuc_kt: '2', ma_moigioi: 'MG01', getE_bill: true, buyer: 'KTA', address: 'Huế' },
    },
    true,
  ],
  ["a customer's material damage", 'damage', { ...damage, TinhTrangTHBH: false, LoaiDon: '02' }],
  ["staff's material damage", 'damage', { ...damage, ng_gdich_th: 'Ngân hàng', dia_chi_th: 'Huế' }, true],
  ['a rescue', 'rescue', { ...brand, carType: 2, ambulance: true, Txtnam_sx: '2021', mucdich_sdung: 'Xe gia đình' }],
])('%s that nobody changes goes out again as it was', (_, product, more, isManager = false) => {
  const draft: VehicleDraft = { order: { ...car, ...more }, user, isManager };
  const first = carBody(product, draft);
  const again = carBody(product, { ...draft, order: { ...fromStoredCar(stored(first)), pr_key: '1001' } });
  const plain = (body: object) =>
    Object.fromEntries(Object.entries(body).map(([name, value]) => [name, String(value)]));
  expect(plain(again)).toEqual(plain({ ...first, pr_key: '1001' }));
});

test.each([
  ['28/02/2027', { ngayDauBH: '01/03/2027', tongphi_bh: undefined }],
  ['01/03/2027', {}],
])('a stored order that begins on %s and is changed on 01/03/2027', (ngayDauBH, change) => {
  expect(carLiability.refreshed!({ ngayDauBH })).toEqual(change);
});
