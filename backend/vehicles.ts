import { carKinds, motorbikeKinds } from './catalogues.ts';
import type { Body } from './contract.ts';
import { yearsBetween } from './dates.ts';
import { detailOf, storeOrder, type OrderData } from './orders.ts';
import { motorbikePremium, passengerPremium } from './premiums.ts';
import type { Product } from './products.ts';
import { refuse, type Operations, type Order, type Reply } from './state.ts';
import { unitOf } from './units.ts';

/** The fields of a motorbike order that matter here; all are texts but the two flags. */
export interface MotorbikeBody extends Body {
  pr_key: string;
  ngay_dau: string;
  ngay_cuoi: string;
  bien_kiemsoat: string;
  loai_xe: string;
  ten_chuxe: string;
  ten_nguoimua_bh: string;
  so_dienthoai: string;
  email: string;
  ma_donvi: string;
  ma_khachhang: string;
  thamgia_laiphu: string;
  tongphi_laiphu: string;
  muc_trachnhiem_laiphu: string;
  so_nguoi_tgia_laiphu: string;
  mien_thue: boolean;
}

const refuseOrder = (message: string): Reply => ({ ...refuse(message, '01'), Pr_key: '' });

function premiumsOf(body: MotorbikeBody): { liability: number | undefined; passengers: number } {
  const { ngay_dau, ngay_cuoi, loai_xe, mien_thue, muc_trachnhiem_laiphu, so_nguoi_tgia_laiphu } = body;
  const covered = body.thamgia_laiphu === 'true';
  return {
    liability: motorbikePremium(loai_xe, ngay_dau, ngay_cuoi, mien_thue),
    passengers: covered
      ? passengerPremium(ngay_dau, ngay_cuoi, Number(muc_trachnhiem_laiphu), Number(so_nguoi_tgia_laiphu))
      : 0,
  };
}

export function motorbikeOrder(body: MotorbikeBody): OrderData | string {
  const { liability, passengers } = premiumsOf(body);
  if (!unitOf(body.ma_donvi)) return `Đơn vị "${body.ma_donvi}" (ma_donvi) không tồn tại.`;
  if (!body.ten_chuxe) return 'Đơn chưa có tên chủ xe (ten_chuxe).';
  if (!body.bien_kiemsoat) return 'Đơn chưa có biển kiểm soát (bien_kiemsoat).';
  if (!yearsBetween(body.ngay_dau, body.ngay_cuoi))
    return `Thời hạn bảo hiểm không hợp lệ: ${body.ngay_dau} - ${body.ngay_cuoi} (ngay_dau, ngay_cuoi).`;
  if (!liability) return `Biểu phí không có loại xe "${body.loai_xe}" (loai_xe).`;
  if (passengers !== Number(body.tongphi_laiphu))
    return `Phí tai nạn lái xe và người ngồi trên xe là ${passengers}, không phải ${body.tongphi_laiphu} (tongphi_laiphu).`;
  return {
    product: 'motorbike',
    body,
    buyer: body.ten_nguoimua_bh || body.ten_chuxe,
    plate: body.bien_kiemsoat,
    phone: body.so_dienthoai,
    email: body.email,
    start: body.ngay_dau,
    end: body.ngay_cuoi,
    premium: liability + passengers,
  };
}

/** A stored order comes back under the names it was sent with, with flags and amounts in their own kinds. */
function readMotorbike({ body, premium }: Order): Body {
  const { Sign: _, CpId: __, nam_sanxuat, ...sent } = body as MotorbikeBody;
  const { passengers } = premiumsOf(sent as MotorbikeBody);
  const [, ten_loai_xe, ten_loai_xe_eng] =
    motorbikeKinds.find(({ Value }) => Value === sent.loai_xe)?.Text.split(' - ') ?? [];
  const customers = unitOf(sent.ma_donvi)?.customers ?? [];
  return {
    ...sent,
    ngay_cap: String(sent.ngay_cap).slice(0, 10),
    ngay_ctu: String(sent.ngay_ctu).slice(0, 10),
    thamgia_laiphu: sent.thamgia_laiphu === 'true',
    gui_zalo: sent.gui_zalo === 'true',
    gui_viber: sent.gui_viber === 'true',
    gui_sms: sent.gui_sms === 'true',
    muc_trachnhiem_laiphu: Number(sent.muc_trachnhiem_laiphu),
    so_nguoi_tgia_laiphu: Number(sent.so_nguoi_tgia_laiphu),
    ma_khachhang: (customers.find(([code]) => code === sent.ma_khachhang) ?? [sent.ma_khachhang]).join('-'),
    nam_sd: nam_sanxuat,
    ten_loai_xe,
    ten_loai_xe_eng,
    phi_bh: premium - passengers,
    tongphi_laiphu: passengers,
    tong_phi_bh: premium,
  };
}

const carProducts: Record<string, Product> = {
  AUTO3PAR: 'carLiability',
  AUTOALL: 'carDamage',
  AUTO_KHANCAP: 'rescue',
};
const carPremiums = ['PhiBHVatChat', 'PhiBHTNDSBB', 'PhiBHHangHoa', 'PhiBHLaiPhu', 'PhiBHTNDS'];
const carAmounts = [
  ...carPremiums,
  ...['MTNHangHoa', 'MTNLaiPhu', 'SoNguoiToiDa', 'GioiHanMTN', 'MTNTNDSNguoi', 'MTNTNDSTaiSan'],
  ...['GiaTriBH', 'GiaTriPK', 'GiaTriXe', 'GiaTriPin', 'SoTienTH'],
];

export function carOrder(body: Body): OrderData | string {
  const text = (name: string): string => String(body[name]);
  const product = carProducts[text('LoaiSP')];
  if (!product) return `Sản phẩm "${text('LoaiSP')}" (LoaiSP) không tồn tại.`;
  if (!unitOf(text('MaDonVi'))) return `Đơn vị "${text('MaDonVi')}" (MaDonVi) không tồn tại.`;
  if (!yearsBetween(text('NgayDau'), text('NgayCuoi')))
    return `Thời hạn bảo hiểm không hợp lệ: ${text('NgayDau')} - ${text('NgayCuoi')} (NgayDau, NgayCuoi).`;
  const parts = product === 'rescue' ? ['GiaTriBH'] : carPremiums;
  const premium = parts.reduce((sum, name) => sum + Number(body[name]), 0);
  if (!premium) return 'Đơn chưa có phí bảo hiểm.';
  return {
    product,
    body,
    buyer: text('TenKH'),
    plate: text('BienKiemSoat'),
    phone: text('DienThoai'),
    email: text('EmailKH'),
    start: text('NgayDau'),
    end: text('NgayCuoi'),
    premium,
  };
}

function readCar({ body, premium }: Order): Body {
  const { Sign: _, CpId: __, ...sent } = body;
  const decimal = (value: unknown): string => Number(value).toFixed(2);
  return {
    ...sent,
    ...Object.fromEntries(carAmounts.map(name => [name, decimal(sent[name])])),
    NgayDau: `${String(sent.NgayDau)} 00:00`,
    NgayCuoi: `${String(sent.NgayCuoi)} 00:00`,
    TongPhi: decimal(premium),
    ma_ctu: 'AUTO',
    doituong_bh_tcd: sent.LoaiSP,
    ten_nhanhieu: '',
    ten_dongxe: '',
    TenLoaiXe: carKinds.find(({ Value }) => Value === sent.LoaiXe)?.Text ?? '',
    MaNhomPhi: '',
  };
}

const create =
  <Sent extends Body>(key: string, read: (body: Sent) => OrderData | string): Operations[string] =>
  (body: Sent, call) => {
    const order = read(body);
    return typeof order === 'string' ? refuseOrder(order) : storeOrder(body[key], order, call);
  };

export const vehicleOperations: Operations = {
  'ManagerApplication/TaoDon_XeMay': create('pr_key', motorbikeOrder),
  'ManagerApplication/Get_ChiTiet_XeMay': detailOf(['motorbike'], readMotorbike),
  'ManagerApplication/TaoDon_Auto': create('pr_key', carOrder),
  'ManagerApplication/TaoDon_AutoEmergency': create('pr_key', carOrder),
  'ManagerApplication/Get_ChiTiet_Auto': detailOf(['carLiability', 'carDamage', 'rescue'], readCar),
};
