import { placeName, withoutAccents } from './places.ts';
import type { Account, UserRecord } from './state.ts';

export const DEMO_PASSWORD = 'kta12345';

interface DemoAccount {
  id: string;
  name: string;
  about: string;
  record?: Record<string, string>;
  menu?: Account['menu'];
}

export const MANY_CONTRACTS = '0900456789';
export const customers: DemoAccount[] = [
  {
    id: '0900123456',
    name: 'Nguyễn Thị Quỳnh Hương',
    about: 'customer',
    record: {
      email: 'quynhhuong@mail.example',
      dia_chi: '12 Phố Huế',
      ngay_sinh: '27/08/1990',
      ma_gt: 'HUONG27',
      tinh_tp: '01',
      quan_huyen: '010030',
    },
  },
  {
    id: '0900234567',
    name: 'Trần Quốc Bảo',
    about: 'customer with 40 orders in the cart',
    record: {
      email: 'quocbao@mail.example',
      dia_chi: '85 Bạch Đằng',
      ngay_sinh: '15/03/1982',
      ma_gt: 'BAO15',
      tinh_tp: '48',
      quan_huyen: '480010',
      ma_donvi: '05',
    },
  },
  { id: '0900345678', name: 'Lê Minh Anh', about: 'customer without a province' },
  { id: MANY_CONTRACTS, name: 'Hoàng Đức Vận', about: 'customer with 1,000 contracts' },
  { id: '0900000009', name: 'Phan Thị Thảo', about: 'customer who may delete the account' },
];

const offer = (...titles: string[]): Account['menu'] =>
  titles.map(ten_hienthi => ({ ten_hienthi, url: '', MenuLumo: true }));

const staff: DemoAccount[] = [
  {
    id: 'BINH',
    name: 'Phạm Thị Bình',
    about: 'staff',
    record: { ma_cbo: 'CB0101', ma_gt: 'GT0101' },
    menu: offer(
      'Xe máy',
      'Ô tô',
      'Tai nạn cá nhân',
      'Du lịch',
      'Toàn diện nhà tư nhân',
      'Cháy và rủi ro đặc biệt',
      'An toàn hộ gia đình',
      'Toàn diện ngôi nhà',
      'Cứu hộ khẩn cấp',
    ),
  },
  {
    id: 'KHANG',
    name: 'Đỗ Minh Khang',
    about: 'staff with an empty menu, which offers everything',
    record: { ma_cbo: 'CB0102' },
  },
  {
    id: 'TRANG',
    name: 'Vũ Thu Trang',
    about: 'staff of channel 906',
    record: { ma_cbo: 'CB0103', ma_nhkenh: '012', ma_kenh: '906' },
  },
  {
    id: 'DUYEN',
    name: 'Ngô Thị Mỹ Duyên',
    about: 'staff without a department',
    record: { ma_cbo: 'CB0202', ma_donvi: '02', ma_phong: '', ma_diadiem: '79' },
  },
  {
    id: 'LINH',
    name: 'Bùi Khánh Linh',
    about: 'staff who may also declare claims on health cards',
    record: { ma_cbo: 'CB0103', email: 'linh@kta.example', dia_chi: 'Số 8 đường Mẫu, Hà Nội' },
  },
  {
    id: 'HOGUOM',
    name: 'Đại lý Hồ Gươm',
    about: 'agent, sells car liability only',
    record: { ma_daily: 'DL0101', ma_kenh: '803', ma_gt: 'GTDL0101' },
    menu: [...offer('Xe máy'), { ten_hienthi: 'Ô tô', url: 'tndsInsurrance', MenuLumo: true }],
  },
  {
    id: 'MAI',
    name: 'Hoàng Thị Mai',
    about: 'collector of social insurance',
    record: { ma_cbo: 'CB0104', loai_kenh: 'BHXH' },
  },
  {
    id: 'LAN',
    name: 'Tô Ngọc Lan',
    about: 'collector who doesn’t choose an office',
    record: { ma_cbo: 'CB0105', loai_kenh: 'BHXHDL' },
  },
];

export const demoAccounts = [...customers, ...staff].map(({ id, name, about }) => ({ id, name, about }));

export const seedAccounts = (): Account[] => [
  ...customers.map(({ id, name, record }) => ({
    id,
    password: DEMO_PASSWORD,
    staff: false,
    record: customerRecord(id, { ten_user: name, ...record }),
    menu: [],
  })),
  ...staff.map(({ id, name, record, menu = [] }) => ({
    id,
    password: DEMO_PASSWORD,
    staff: true,
    record: staffRecord(id, name, record),
    menu,
  })),
];

export function customerRecord(phone: string, given: Record<string, string> = {}): UserRecord {
  return {
    ma_user: phone,
    token_key: `pk-${phone}`,
    loai_user: '0',
    ten_user: '',
    full_name: '',
    dien_thoai: phone,
    email: '',
    dc_email: '',
    dia_chi: '',
    ma_gt: '',
    ngay_sinh: '01/01/1900',
    tinh_tp: '',
    quan_huyen: '',
    ma_donvi: '01',
    ...given,
    ...placeNames(given.tinh_tp ?? '', given.quan_huyen ?? ''),
  };
}

export const placeNames = (province: string, district: string): Record<string, string> => ({
  ten_tinhtp: placeName(province),
  ten_tinhtp_en: withoutAccents(placeName(province)),
  ten_quanhuyen: placeName(district),
  ten_quanhuyen_en: withoutAccents(placeName(district)),
});

const staffRecord = (id: string, name: string, given: Record<string, string> = {}): UserRecord => ({
  ma_user: id,
  loai_user: '1',
  ten_user: name,
  full_name: name,
  dien_thoai: '0900000101',
  email: '',
  dc_email: `${id.toLowerCase()}@kta.example`,
  ma_gt: '',
  ma_donvi: '01',
  ma_phong: '0101',
  ma_cbo: '',
  ma_daily: '',
  ma_nhkenh: '008',
  ma_kenh: '802',
  loai_kenh: '',
  ma_diadiem: '01',
  ...given,
});
