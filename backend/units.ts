import { provinces } from './places.ts';

/** One of the insurer's branches, with its salespeople and customers, each as [code, name]. */
export interface Unit {
  code: string;
  name: string;
  department: string;
  officers: [string, string][];
  agents: [string, string][];
  brokers: [string, string][];
  /** The third value, if any, is the only seller who may choose this customer. */
  customers: [string, string, seller?: string][];
  /** Email addresses to which some certificates are sent, too. */
  controlEmails: string[];
}

export const units: Unit[] = [
  {
    code: '01',
    name: 'Bảo hiểm KTA Hà Nội',
    department: 'Phòng Kinh doanh số 1',
    officers: [
      ['CB0101', 'Phạm Thị Bình'],
      ['CB0102', 'Đỗ Minh Khang'],
      ['CB0103', 'Vũ Thu Trang'],
    ],
    agents: [
      ['DL0101', 'Đại lý Hồ Gươm'],
      ['DL0102', 'Đại lý Cầu Giấy'],
    ],
    brokers: [['MG0101', 'Môi giới Sông Hồng']],
    customers: [
      ['KL01', 'Khách lẻ'],
      ['KH0107', 'Công ty TNHH Vận tải Bình Minh'],
      ['KH0108', 'Tiệm bánh Mây Trắng', 'KHANG'],
    ],
    controlEmails: ['kiemsoat.hanoi@kta.example'],
  },
  {
    code: '02',
    name: 'Bảo hiểm KTA Sài Gòn',
    department: 'Phòng Bán lẻ',
    officers: [
      ['CB0201', 'Huỳnh Gia Bảo'],
      ['CB0202', 'Ngô Thị Mỹ Duyên'],
    ],
    agents: [
      ['DL0201', 'Đại lý Bến Thành'],
      ['DL0202', 'Đại lý Thủ Đức'],
    ],
    brokers: [['MG0201', 'Môi giới Phương Nam']],
    customers: [
      ['KL02', 'Khách lẻ'],
      ['KH0211', 'Công ty Cổ phần Thực phẩm Sao Mai'],
    ],
    controlEmails: [],
  },
  {
    code: '05',
    name: 'Bảo hiểm KTA Đà Nẵng',
    department: 'Phòng Kinh doanh số 2',
    officers: [
      ['CB0501', 'Phạm Thu Hà'],
      ['CB0502', 'Trương Công Định'],
    ],
    agents: [['DL0501', 'Đại lý Sông Hàn']],
    brokers: [['MG0501', 'Môi giới Biển Đông']],
    customers: [
      ['KL05', 'Khách lẻ'],
      ['KH0503', 'Khách sạn Sơn Trà Xanh'],
    ],
    controlEmails: ['kiemsoat1.danang@kta.example', 'kiemsoat2.danang@kta.example'],
  },
];

/** Companies that are customers of every unit. Their codes contain the code of the unit. */
const sharedCustomerNames = [
  ...['Trường Mầm non Hoa Sen', 'Công ty TNHH Cơ khí Thành Đạt', 'Hợp tác xã Rau sạch Phù Đổng', 'Nhà thuốc Tâm An'],
  ...[
    'Công ty Cổ phần Dệt may Phương Đông',
    'Công ty TNHH Du lịch Cánh Diều',
    'Siêu thị Mỹ Phú',
    'Xưởng gỗ Hưng Thịnh',
  ],
  ...['Công ty TNHH Xây dựng Trường An', 'Phòng khám Đa khoa Minh Tâm', 'Nhà hàng Sông Trăng', 'Khách sạn Hoàng Yến'],
  ...[
    'Công ty Cổ phần Vận tải Sao Bắc',
    'Trường Trung học Lê Quý Đôn',
    'Công ty TNHH In Ánh Dương',
    'Nhà sách Trí Việt',
  ],
  ...[
    'Công ty TNHH Thủy sản Biển Xanh',
    'Hợp tác xã Vận tải Đoàn Kết',
    'Công ty Cổ phần Điện máy Tân Phong',
    'Xưởng may Thu Hà',
  ],
  ...[
    'Công ty TNHH Bao bì Hồng Phát',
    'Trung tâm Ngoại ngữ Cầu Vồng',
    'Công ty Cổ phần Cà phê Đất Đỏ',
    'Garage Tuấn Kiệt',
  ],
  ...[
    'Công ty TNHH Nội thất Nhà Mình',
    'Trang trại Bò sữa Thảo Nguyên',
    'Công ty Cổ phần Gạo Hạt Ngọc',
    'Tiệm vàng Kim Liên',
  ],
];
/** The customers that a seller may choose; without `seller`, all of them. */
export const customersOf = ({ code, customers }: Unit, seller?: string): [string, string][] => [
  ...customers
    .filter(([, , only]) => !only || seller === undefined || only === seller)
    .map(([customer, name]): [string, string] => [customer, name]),
  ...sharedCustomerNames.map((name, index): [string, string] => [`KH${code}${index + 20}`, name]),
];

const unitByRegion: Record<string, string> = { MB: '01', MT: '05', MN: '02' };

export const unitOf = (code: string): Unit | undefined => units.find(unit => unit.code === code);
/** The unit that serves a province; Hà Nội if the province is unknown. */
export const unitForProvince = (province: string): string =>
  unitByRegion[provinces.find(({ code }) => code === province)?.region ?? 'MB'] ?? '01';
export const departmentOf = (unit: string): string => `${unit}01`;
export const retailCustomer = (unit: string): string => `KL${unit}`;
