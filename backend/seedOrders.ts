import { emptyBody, type Body } from './contract.ts';
import { DAY, MINUTE, today } from './dates.ts';
import { newOrder, type OrderData } from './orders.ts';
import { customers } from './seed.ts';
import type { Order } from './state.ts';
import { departmentOf, retailCustomer, unitOf } from './units.ts';
import { carOrder, motorbikeOrder, type MotorbikeBody } from './vehicles.ts';

interface Sold {
  buyer: string;
  phone: string;
  email: string;
  address: string;
  province: string;
  unit: string;
  /** First day of cover, counted from today. */
  start: number;
}

const day = (offset: number, years = 0): string => today().add(offset, 'day').add(years, 'year').format(DAY);
const minute = (offset: number, years = 0): string => today().add(offset, 'day').add(years, 'year').format(MINUTE);
const accepted = (order: OrderData | string): OrderData => {
  if (typeof order === 'string') throw new Error(order);
  return order;
};

const motorbike = (plate: string, { buyer, phone, email, address, province, unit, start }: Sold): OrderData =>
  accepted(
    motorbikeOrder({
      ...(emptyBody('taoDonBHXeMay') as MotorbikeBody),
      ngay_cap: minute(0),
      ngay_dau: minute(start),
      ngay_cuoi: minute(start, 1),
      bien_kiemsoat: plate,
      so_may: `JF58E${plate.slice(-5)}`,
      so_khung: `RLHJF5800N${plate.slice(-5)}`,
      loai_xe: '1002',
      nam_sanxuat: '2022',
      ten_chuxe: buyer,
      dia_chi: address,
      ten_nguoimua_bh: buyer,
      diachi_nguoimua_bh: address,
      so_dienthoai: phone,
      email,
      ...{ nhom_kenhbh: '008', kenh_banhang: '802', phuongthuc_khaithac: '32', phuongthuc_thanhtoan: '1' },
      ...{ ma_donvi: unit, ma_pkt: departmentOf(unit), ma_canbo_kt: unitOf(unit)?.officers[0]?.[0] },
      ma_khachhang: retailCustomer(unit),
      ma_user: phone,
      ma_tinh: province,
      ...{ gui_zalo: 'true', gui_viber: 'false', gui_sms: 'true' },
      ngay_ctu: minute(0),
      thamgia_laiphu: 'true',
      tongphi_laiphu: '20000',
      muc_trachnhiem_laiphu: '10000000',
      so_nguoi_tgia_laiphu: '2',
      tyle_phi_laiphu: '0',
      tyle_moigioi: '0',
      pr_key: '0',
    }),
  );

const car = (plate: string, sold: Sold, damage: boolean): OrderData => {
  const covers: Body = damage
    ? { LoaiSP: 'AUTOALL', ThamGiaVCX: true, ThamGiaVatChat: true, PhiBHVatChat: '9750000', GiaTriBH: '650000000' }
    : { LoaiSP: 'AUTO3PAR', ThamGiaTNDSBB: true, PhiBHTNDSBB: '480700', MaMucDichSD: '1' };
  return accepted(
    carOrder({
      ...emptyBody('taoDonBHOto'),
      ...{ TenKH: sold.buyer, DiaChiKH: sold.address, TenChuXe: sold.buyer, DiaChiChuXe: sold.address },
      ...{ EmailKH: sold.email, DienThoai: sold.phone, MaUser: sold.phone, MaDonVi: sold.unit, MaTinh: sold.province },
      ...{ NgayDau: day(sold.start), NgayCuoi: day(sold.start, 1), NgayCap: day(0), NgayCtu: day(0), GioDau: '08:00' },
      ...{ BienKiemSoat: plate, SoKhung: `RLUA51ABBN${plate.slice(-5)}`, SoMay: `G4FJ${plate.slice(-5)}` },
      ...{ ChoNgoi: '5', TrongTai: '99999', LoaiXe: 'LX05', HieuXe: '099', DongXe: '0990100', NamSD: '2023' },
      ...{ LoaiDon: '02', LoaiBK: '05010116', TrangThaiTT: '1', MaKT: '32', PhuongThucCD: 'DIENTU' },
      ...covers,
    }),
  );
};

/** Products whose own service isn't here yet stand in the cart with their row alone. */
const rowOnly = (product: Order['product'], premium: number, { start, ...sold }: Sold): OrderData => {
  const { buyer, phone, email } = sold;
  return { product, body: {}, buyer, phone, email, plate: '', start: day(start), end: day(start, 1), premium };
};

function soldTo(id: string, start = 1): Sold {
  const { name = '', record } = customers.find(customer => customer.id === id) ?? {};
  const { email = '', dia_chi = '', tinh_tp = '', ma_donvi = '01' } = record ?? {};
  return { buyer: name, phone: id, email, address: dia_chi, province: tinh_tp, unit: ma_donvi, start };
}

type Seed = Omit<Order, 'key'>;
const inCart = (owner: string, stored: number, data: OrderData, more: Partial<Seed> = {}): Seed => ({
  ...newOrder(owner, day(-stored)),
  ...data,
  ...more,
});

const family = ['Trần Quốc Bảo', 'Lê Hoàng Phúc', 'Phạm Ngọc Lan', 'Đặng Thuỳ Chi', 'Bùi Anh Tuấn', 'Hồ Thị Như Ý'];

/** A cart that is longer than any screen. */
export function longCart(owner: string, length = 40): Seed[] {
  const sold = soldTo(owner);
  return Array.from({ length }, (_, index) => {
    const buyer = { ...sold, buyer: family[index % family.length]! };
    const digits = String(10234 + index * 1371).padStart(5, '0');
    const data = [
      () => motorbike(`43X1${digits}`, buyer),
      () => car(`43A${digits}`, buyer, false),
      () => motorbike(`43D1${digits}`, buyer),
      () => rowOnly('travelInside', 24000 + index * 2000, buyer),
      () => car(`43K${digits}`, buyer, true),
      () => rowOnly('house', 1250000, buyer),
      () => rowOnly('accident', 150000, buyer),
    ][index % 7]!();
    return inCart(owner, Math.floor(index / 3), data);
  });
}

export function seedOrders(): Seed[] {
  const [first, second] = customers.map(customer => customer.id) as [string, string];
  return [
    inCart(first, 2, motorbike('29X312345', soldTo(first))),
    inCart(first, 5, rowOnly('travelInside', 48000, soldTo(first, 9))),
    inCart(first, 6, rowOnly('house', 1250000, soldTo(first)), { state: 'approved' }),
    inCart(first, 7, car('30K98765', { ...soldTo(first), buyer: 'Lê Hoàng Phúc' }, false)),
    inCart(first, 160, motorbike('29H154321', soldTo(first, -160)), { paid: true }),
    inCart(first, 420, motorbike('29H154321', soldTo(first, -420)), { paid: true }),
    inCart(first, 30, rowOnly('accident', 150000, soldTo(first, -30)), { paid: true }),
    ...longCart(second),
    inCart('BINH', 0, motorbike('30F255667', { ...soldTo(first), buyer: 'Vũ Đức Long', unit: '01' })),
    inCart('BINH', 1, car('29A88123', { ...soldTo(first), buyer: 'Công ty TNHH An Khang' }, false)),
  ];
}
