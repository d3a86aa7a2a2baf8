import { provinceEntries, provinceTree, placeEntries } from './places.ts';
import { done, refuse, type Operations, type Reply } from './state.ts';
import { departmentOf, retailCustomer, unitForProvince, unitOf, units, type Unit } from './units.ts';

interface Entry {
  Text: string;
  Value: string;
}
interface Question {
  ten_dmuc: string;
  ma_donvi: string;
  giatri_chon: string;
  parent_value: string;
}

const entries = (...rows: [string, ...string[]][]): Entry[] =>
  rows.map(row => ({ Text: row.join(' - '), Value: row[0] }));

export const motorbikeKinds = entries(
  ['1001', 'Từ 50 cc trở xuống', '50 cc or less'],
  ['1002', 'Trên 50 cc', 'Over 50 cc'],
  ['1003', 'Xe máy điện', 'Electric motorbike'],
  ['2001', 'Xe mô tô ba bánh', 'Three-wheeled motorcycle'],
  ['2002', 'Xe gắn máy ba bánh chở hàng', 'Three-wheeled cargo moped'],
);
export const carKinds = entries(
  ['LX05', 'Xe con dưới 6 chỗ'],
  ['LX11', 'Xe từ 6 đến 11 chỗ'],
  ['LX24', 'Xe từ 12 đến 24 chỗ'],
  ['LX25', 'Xe trên 24 chỗ'],
  ['LXT', 'Xe tải'],
).map(({ Text, Value }) => ({ Text: Text.slice(Value.length + 3), Value }));

const channels: Record<string, Entry[]> = {
  '008': entries(
    ['802', 'Kênh bán lẻ trực tiếp', 'Direct retail'],
    ['803', 'Kênh đại lý cá nhân', 'Individual agents'],
  ),
  '012': entries(['906', 'Kênh Hội Nông dân', 'Farmers’ association']),
  '999': [],
};

/** Catalogues by name. Those of a branch are asked with its code. */
const catalogues: Record<string, (unit: Unit, parent: string) => Entry[] | undefined> = {
  LOAIXEMOTOR: () => motorbikeKinds,
  LOAIXEAUTO: () => carKinds,
  DMTINH: () => provinceEntries,
  DIADIEM_BH: (_, province) => placeEntries(province),
  NHOMKENH: () =>
    entries(
      ['008', 'Nhóm kênh bán lẻ', 'Retail'],
      ['012', 'Nhóm kênh hội đoàn', 'Associations'],
      ['999', 'Nhóm kênh khác', 'Other'],
    ),
  KENHBH: (_, group) => channels[group] ?? [],
  PTKT: () => entries(['1', 'Qua đại lý', 'Agent'], ['2', 'Qua môi giới', 'Broker'], ['32', 'Trực tiếp', 'Direct']),
  CBKT: unit => entries(...unit.officers),
  DAILY: unit => entries(...unit.agents),
  MOIGIOI: unit => entries(...unit.brokers),
  KHACHHANG: unit => entries(...unit.customers),
  EMAIL_KSTT: unit => unit.controlEmails.map(Value => ({ Text: Value, Value })),
  LOAIBK: () => entries(['05010116', 'Bảng kê bảo hiểm xe cơ giới'], ['05010117', 'Bảng kê xe theo đoàn']),
  MAKMLUMO: () => entries(['KM01', 'Khách hàng thân thiết'], ['KM02', 'Tái tục đúng hạn']),
  DMMKTLUMO: () =>
    entries(['MKT00', 'Không áp dụng'], ['MKT01', '500.000 đồng'], ['MKT02', '1.000.000 đồng']).map(
      ({ Text, Value }) => ({ Text: Text.slice(Value.length + 3), Value }),
    ),
};

function catalogue({ ten_dmuc, ma_donvi, giatri_chon, parent_value }: Question): Reply {
  if (ten_dmuc === 'DMTINH_TVM') return done({ DataVM: provinceTree });
  const list = catalogues[ten_dmuc];
  if (!list) return refuse(`Danh mục ${ten_dmuc} chưa có trên máy chủ thử nghiệm.`);
  const found = list(unitOf(ma_donvi) ?? units[0]!, parent_value);
  return found
    ? done({ Data: found.map(entry => (entry.Value === giatri_chon ? { ...entry, Selected: true } : entry)) })
    : refuse('Không có dữ liệu.', '-503');
}

export const catalogueOperations: Operations = {
  'ManagerApplication/Get_DanhMuc': catalogue,
  'ManagerApplication/Get_DanhMuc_Locale': catalogue,

  /** What a customer's own order is sold under. */
  'ManagerApplication/Get_ValueDefault_User': ({ ma_diadiem }: { ma_diadiem: string }) => {
    const unit = unitForProvince(ma_diadiem);
    return done({
      DataValue: {
        nhom_kenh: '008',
        kenh_bh: '802',
        ma_khach: retailCustomer(unit),
        phuongthuc_kt: '32',
        nhan_hieu: 'H01',
        ma_dongxe: 'D01',
        nam_sd: String(new Date().getFullYear()),
        ma_tt: '1',
        ma_canbo_kt: unitOf(unit)?.officers[0]?.[0] ?? '',
        ma_pkt: departmentOf(unit),
        ma_donvi: unit,
      },
    });
  },
  'ManagerApplication/Get_KhachLe': ({ ma_donvi }: { ma_donvi: string }) =>
    done({ MaKhach: unitOf(ma_donvi) ? retailCustomer(ma_donvi) : '' }),
  'ManagerApplication/GetList_Menu': (_, { user }) => done({ DataMenu: user.menu }),
  'ManagerApplication/ListBanner': (_, { origin }) =>
    done({
      ListDataFile: ['xe-may', 'du-lich', 'nha'].map(name => ({
        path_url: `${origin}/myktadownload/${name}-vi.jpg;${origin}/myktadownload/${name}-en.jpg`,
      })),
    }),
  'ManagerApplication/Get_MaLoaiXe': ({ so_cho, ma_trongtai }: { so_cho: string; ma_trongtai: string | number }) => {
    const kind = carKindFor(Number(so_cho) || 0, Number(ma_trongtai));
    return kind ? done({ ma_loaixe: kind.Value, ten_loaixe: kind.Text }) : refuse('Không xác định được loại xe.');
  },
};

/** A load of 99999 tonnes stands for a vehicle that carries people. */
function carKindFor(seats: number, load: number): Entry | undefined {
  if (load && load < 99999) return carKinds[4];
  return seats ? carKinds[[5, 11, 24, Infinity].findIndex(most => seats <= most)] : undefined;
}
