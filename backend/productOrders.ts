import { amount, isTrue, type Premium, text, withTax } from './values.ts';
import { textOf } from './catalogues.ts';
import type { Body } from './contract.ts';
import { yearsBetween } from './dates.ts';
import {
  accidentPremium,
  electricityPremium,
  groupPremium,
  homeTripPremium,
  loanPremium,
  propertyPremium,
  tripAbroadPremium,
} from './coverPremiums.ts';
import { ownOrder, storeOrder, unknownOrder, type OrderData } from './orders.ts';
import type { Product } from './products.ts';
import { done, refuse, type Operations, type Order } from './state.ts';
import { unitOf } from './units.ts';
import { carDetails, carPrice, carProduct, motorbikeDetails, motorbikePrice, rescuePrice } from './vehicles.ts';

/** What a product's service reads of an order, under the names of its own. */
interface Kind {
  buyer: string;
  phone: string;
  email: string;
  start: string;
  end: string;
  unit: string;
  plate?: string;
  /** The insured people, and how many the order says there are. */
  people?: [list: string, count: string];
  /** The premium as the app counted it. */
  counted?: string;
  /** A photo of the signed proposal. Orders come back with its address in `file_GYC`. */
  photo?: string;
  price: (body: Body) => Premium;
  /** What comes back beside the body, or in another form. */
  details?: (order: Order) => Body;
}

const named = (names: string) => {
  const [buyer = '', phone = '', email = '', start = '', end = '', unit = ''] = names.split(' ');
  return { buyer, phone, email, start, end, unit };
};
const day = (value: unknown): string => text(value).slice(0, 10);

const paidBy: Record<string, string> = { 1: 'Thanh toán ngay', 2: 'Thanh toán theo đơn', 3: 'Chưa thanh toán' };

/** Property orders come back with the words of every choice. */
function propertyDetails({ body, premium, owner }: Order): Body {
  const unit = text(body.ma_donvi);
  const words = (name: string, field: string, parent = ''): string => textOf(name, unit, body[field], parent);
  const district = text(body.select_DiaDiem).slice(0, 6);
  return {
    StartTime: `${text(body.ngay_batdau)} ${text(body.StartTime)}`,
    EndTime: `${text(body.thoihan_bh)} ${text(body.EndTime)}`,
    tong_phi: premium,
    ma_gthieu: body.ma_gthieu ?? '',
    is_showLumo: !owner.startsWith('0'), // staff's; customers are their phone numbers
    ten_canbokt: words('TEN_CBKT', 'Select_Ma_CanBo_KT'),
    select_tinhtp_text: words('DMTINH', 'ma_tinh'),
    select_diadiem_text: textOf('DIADIEM_BH', unit, district, text(body.ma_tinh)),
    select_nam_xaydung_text: words('NAMXAYDUNG', 'nam_xaydung'),
    select_mucdichsudung_text: words('MUCDICH_SD', 'select_danhsach_msudung'),
    select_MaKhachTH_text: words('KHACHHANG_NGANHANG', 'MaKhachTH'),
    select_khachhang_text: words('KHACHHANG', 'MaKhach'),
    select_nhomkenh_text: words('NHOMKENH', 'select_nhomkenh'),
    select_kenh_text: words('KENHBH', 'select_kenhbh'),
    select_ptkt_text: words('PTKT', 'select_phuongthuc_kt'),
    select_daily_text: words('DAILY', 'select_DaiLy'),
    select_moigioi_text: words('MOIGIOI', 'select_MoiGioi'),
    select_pt_thanh_toan_text: paidBy[text(body.select_PhuongThuc_ThanhToan)] ?? '',
  };
}

const property: Kind = {
  ...named('NguoiMua_BH so_dienthoai Email ngay_batdau thoihan_bh ma_donvi'),
  price: body => withTax(propertyPremium(text(body.ngay_batdau), text(body.thoihan_bh), body.list_hangmuc)),
  details: propertyDetails,
};
const car: Kind = {
  ...named('TenKH DienThoai EmailKH NgayDau NgayCuoi MaDonVi'),
  plate: 'BienKiemSoat',
  price: carPrice,
  details: carDetails,
};

const kinds: Record<Product, Kind> = {
  motorbike: {
    ...named('ten_nguoimua_bh so_dienthoai email ngay_dau ngay_cuoi ma_donvi'),
    plate: 'bien_kiemsoat',
    price: motorbikePrice,
    details: motorbikeDetails,
  },
  carLiability: car,
  carDamage: car,
  rescue: { ...car, price: rescuePrice, counted: 'GiaTriBH' },

  accident: {
    ...named('NguoiMua_BH dien_thoai Email ngay_batdau thoihan_bh ma_donvi'),
    people: ['NguoiDinhKem', 'so_nguoi_tg'],
    counted: 'tong_phi',
    price: ({ ngay_batdau, thoihan_bh, so_nguoi_tg, sotien_bh }) =>
      accidentPremium(text(ngay_batdau), text(thoihan_bh), Number(so_nguoi_tg), amount(sotien_bh)),
    details: ({ body, premium }) => ({ select_DaiLy: body.select_Daily, tong_phi: premium }),
  },
  travelInside: {
    ...named('NguoiMua_BH dien_thoai Email ngay_batdau thoihan_bh ma_donvi'),
    people: ['NguoiDinhKem', 'tong_songuoi_bh'],
    price: body =>
      homeTripPremium({
        start: text(body.ngay_batdau),
        end: text(body.thoihan_bh),
        people: Number(body.tong_songuoi_bh),
        sum: amount(body.sotien_bh),
        coversMore: isTrue(body.dkbs),
        isReturn: isTrue(body.chon_khu_hoi),
      }),
    details: ({ body, premium }) => ({
      ngay_batdau: day(body.ngay_batdau),
      thoihan_bh: day(body.thoihan_bh),
      NgayThanhToan: day(body.NgayThanhToan),
      tyle_phi_quytac_hienhanh: text(body.phi_tyle_phi),
      tong_phi: premium,
      phi_bh: premium,
    }),
  },
  travelOutside: {
    ...named('ng_gdich dienthoai email ngay_dau ngay_cuoi ma_donvi'),
    people: ['ListTravel', 'tong_songuoi_bh'],
    price: body =>
      tripAbroadPremium({
        start: text(body.ngay_dau),
        end: text(body.ngay_cuoi),
        programme: text(body.chuongtrinh_bh),
        people: Number(body.tong_songuoi_bh),
        childrenUnder18: Number(body.con_duoi18) || 0,
        isFamily: body.goi_bh === 'GD',
      }),
    details: ({ body, premium }) => ({
      so_donbh: body.SoDonBH,
      so_ctu: body.SoCtu,
      tong_phi: premium,
      phi_bh: premium,
    }),
  },

  house: { ...property, photo: 'file_GYC' },
  fire: { ...property, counted: 'tong_phi' },
  safety: property,
  home: property,

  borrower: {
    ...named('NguoiMua_BH dien_thoai_nmbh Email ngay_batdau thoihan_bh ma_donvi'),
    counted: 'tong_phi_temp',
    price: body => loanPremium(text(body.ngay_batdau), text(body.thoihan_bh), amount(body.STBH_tuvong_ttat_vvien)),
  },
  electricity: {
    ...named('nguoimua_bh so_dienthoai email ngay_batdau thoihan_bh ma_donvi'),
    people: ['list_nguoithamgia', 'SoNguoi_HuyetThong'],
    counted: 'tong_phi',
    price: ({ ma_chuongtrinh }) => electricityPremium(text(ma_chuongtrinh)),
    details: ({ body }) => ({ ten_canbokt: textOf('TEN_CBKT', text(body.ma_donvi), body.ma_canbo_kt) }),
  },
  combined: {
    ...named('NguoiMuaBH _ Email StartDate EndDate MaDonVi'),
    people: ['NguoiDinhKem', 'SoLuongNDBH'],
    counted: 'TongPhi',
    photo: 'FileSize',
    price: ({ NguoiDinhKem }) => groupPremium(NguoiDinhKem),
    details: ({ body }) => ({
      ma_donvi: body.MaDonVi,
      ma_user: body.MaUser,
      ma_khach: body.MaKhach,
      ma_tinh: '',
      ma_moigioi: '',
    }),
  },
};

const money = (value: number): string => value.toLocaleString('de');

/** What the services make of an order, or why they refuse it. */
export function readOrder(product: Product, body: Body): OrderData | string {
  const kind = kinds[product];
  const value = (name = ''): string => text(body[name]);
  const [start, end] = [value(kind.start), value(kind.end)];
  const buyer = value(kind.buyer) || value('ten_chuxe');
  const plate = value(kind.plate);

  if (!unitOf(value(kind.unit))) return `Đơn vị "${value(kind.unit)}" (${kind.unit}) không tồn tại.`;
  if (!buyer) return `Đơn chưa có tên người mua bảo hiểm (${kind.buyer}).`;
  if (buyer.toUpperCase() === 'TỪ CHỐI') return 'Đơn không hợp lệ';
  if (kind.plate && !plate) return `Đơn chưa có biển kiểm soát (${kind.plate}).`;
  if (plate.startsWith('LOI01')) return 'Biển kiểm soát không hợp lệ';
  if (!yearsBetween(start, end) && start.slice(0, 10) !== end.slice(0, 10))
    return `Thời hạn bảo hiểm không hợp lệ: ${start} - ${end} (${kind.start}, ${kind.end}).`;
  const fault = kind.people && peopleFault(body, ...kind.people);
  if (fault) return fault;

  const premium = kind.price(body);
  if (typeof premium === 'string') return premium;
  if (!premium) return 'Đơn chưa có phí bảo hiểm.';
  const counted = amount(body[kind.counted ?? '']);
  if (counted && counted !== premium)
    return `Phí bảo hiểm là ${money(premium)}, không phải ${money(counted)} (${kind.counted}).`;
  const phone = value(kind.phone);
  return { product, body, buyer, plate, phone, email: value(kind.email), start, end, premium };
}

function peopleFault(body: Body, list: string, count: string): string | undefined {
  const people = Array.isArray(body[list]) ? (body[list] as Body[]) : [];
  if (people.length !== Number(body[count]))
    return `Đơn có ${people.length} người (${list}), không phải ${text(body[count])} (${count}).`;
  return people.every(person => person.ho_ten || person.ten_khach)
    ? undefined
    : `Có người tham gia chưa có họ tên (${list}).`;
}

/** Who is insured, by one set of names. */
export function insuredPeople({ product, body }: Order): Body[] {
  const [list = ''] = kinds[product].people ?? [];
  const people = Array.isArray(body[list])
    ? (body[list] as Body[])
    : [{ ho_ten: body.khach_hang, ngay_sinh: body.dotuoi_bh, gioi_tinh: body.gioi_tinh, cmt_hc: body.so_cmt_hochieu }];
  return people.map(({ ho_ten, ten_khach, gioi_tinh, ngay_sinh, cmt_hc, so_cmthc, so_cmnd }) => ({
    ho_ten: ho_ten ?? ten_khach,
    gioi_tinh: gioi_tinh ?? '',
    so_cmt_hochieu: cmt_hc ?? so_cmthc ?? so_cmnd,
    ngay_sinh,
  }));
}

const photoAddress = ({ key }: Order): string => `/GYC/${key}.jpg`;

/** A stored order comes back under the names it was sent with, flags as flags. */
export function storedBody(order: Order): Body {
  const { Sign: _, CpId: __, ...sent } = order.body;
  const { photo, details } = kinds[order.product];
  const flags = Object.entries(sent).filter(([, value]) => value === 'true' || value === 'false');
  return {
    ...sent,
    ...Object.fromEntries(flags.map(([name, value]) => [name, value === 'true'])),
    pr_key: order.key,
    ...details?.(order),
    ...(photo && { file_GYC: order.body[photo] ? photoAddress(order) : '' }),
  };
}

const create =
  (productOf: (body: Body) => Product): Operations[string] =>
  (body: Body, call) => {
    const order = readOrder(productOf(body), body);
    return typeof order === 'string' ? { ...refuse(order, '01'), Pr_key: '' } : storeOrder(body.pr_key, order, call);
  };

const detail =
  (...products: Product[]): Operations[string] =>
  ({ pr_key }: { pr_key: unknown }, call) => {
    const order = ownOrder(pr_key, call);
    return order && products.includes(order.product) ? done({ Data: storedBody(order) }) : unknownOrder(pr_key);
  };

/** What is asked for each product: the operation that stores it, and the one that gives it back. */
export const productOperations: Operations = {
  'ManagerApplication/TaoDon_XeMay': create(() => 'motorbike'),
  'ManagerApplication/TaoDon_Auto': create(carProduct),
  'ManagerApplication/TaoDon_AutoEmergency': create(() => 'rescue'),
  'ManagerApplication/TaoDon_TNCN': create(() => 'accident'),
  'ManagerApplication/TaoDon_DLTN': create(() => 'travelInside'),
  'ManagerApplication/TaoDon_DLQT': create(() => 'travelOutside'),
  'ManagerApplication/TaoDon_TaiSan': create(() => 'house'),
  'ManagerApplication/TaoDon_ChayRuiRo_DB': create(() => 'fire'),
  'ManagerApplication/TaoDon_AnToan_HGD': create(() => 'safety'),
  'ManagerApplication/TaoDon_ToanDien_NgoiNha': create(() => 'home'),
  'ManagerApplication/TaoDon_SKNVV_HND': create(() => 'borrower'),
  'ManagerApplication/TaoDon_HSDD': create(() => 'electricity'),
  'ManagerApplication/TaoDon_KHCN': create(() => 'combined'),

  'ManagerApplication/Get_ChiTiet_XeMay': detail('motorbike'),
  'ManagerApplication/Get_ChiTiet_Auto': detail('carLiability', 'carDamage', 'rescue'),
  'ManagerApplication/Get_ChiTiet_TNCN': detail('accident'),
  'ManagerApplication/Get_ChiTiet_DLTN': detail('travelInside'),
  'ManagerApplication/Get_ChiTiet_DLQT': detail('travelOutside'),
  'ManagerApplication/Get_ChiTiet_TaiSan': detail('house', 'fire'),
  'ManagerApplication/Get_ChiTiet_AnToan_HGD': detail('safety'),
  'ManagerApplication/Get_ChiTiet_ToanDien_NgoiNha': detail('home'),
  'ManagerApplication/Get_ChiTiet_SKNVV_HND': detail('borrower'),
  'ManagerApplication/Get_ChiTiet_HSDD': detail('electricity'),
  'ManagerApplication/Get_ChiTiet_KHCN': detail('combined'),

  /** The photos that came with orders, under the addresses that the orders give. */
  'ManagerApplication/DownloadFile': ({ FilePath }: { FilePath: string }, call) => {
    const order = ownOrder(/^\/GYC\/(\d+)\.jpg$/.exec(FilePath)?.[1], call);
    const photo = order && order.body[kinds[order.product].photo ?? ''];
    return photo ? done({ Data: photo }) : refuse('Không tìm thấy tệp.', '01');
  },
};
