import { DAY, readDate, today } from './dates.ts';
import { productInfo } from './products.ts';
import { done, refuse, type Call, type Operations, type Order, type Reply } from './state.ts';

/** What a product's service makes of a body. */
export type OrderData = Omit<Order, 'key' | 'owner' | 'stored' | 'state' | 'linkSent' | 'paid'>;

export const ownOrder = (key: unknown, { state, user }: Call): Order | undefined => {
  const order = state.orders.get(Number(key));
  return order?.owner === user.record.ma_user ? order : undefined;
};
const mayChange = (order: Order): boolean => order.state === 'waiting' && !order.linkSent && !order.paid;

export const unknownOrder = (key: unknown): Reply => refuse(`Không tìm thấy đơn bảo hiểm số ${String(key)}.`, '01');

/** Key "0" makes a new order, any other one rewrites that order. */
export function storeOrder(key: unknown, data: OrderData, call: Call): Reply {
  const { orders } = call.state;
  const now = today().format(DAY);
  if (!Number(key)) {
    const next = ++call.state.lastKey;
    orders.set(next, { ...newOrder(call.user.record.ma_user, now), ...data, key: next });
    return done({ Pr_key: String(next) });
  }
  const order = ownOrder(key, call);
  if (!order) return { ...unknownOrder(key), Pr_key: '' };
  if (!mayChange(order))
    return { ...refuse('Đơn đã thanh toán, huỷ, duyệt hoặc gửi link thanh toán.', '01'), Pr_key: '' };
  orders.set(order.key, { ...order, ...data });
  return done({ Pr_key: String(order.key) });
}
export const newOrder = (owner: string, stored: string) =>
  ({ owner, stored, state: 'waiting', linkSent: false, paid: false }) as const;

const states = { waiting: ['CHO', 'Chờ'], approved: ['DUYET', 'Duyệt'], cancelled: ['HUY', 'Huỷ'] } as const;

function cartRow(order: Order): Reply {
  const { ma_ctu, doituong_bh_tcd, vi, en } = productInfo(order.product);
  const [trang_thai, ten_trang_thai] = states[order.state];
  return {
    pr_key: order.key,
    ma_ctu,
    doituong_bh_tcd,
    ng_gdich: order.buyer,
    bien_ksoat: order.plate,
    ten_sp: `${vi} - ${en}`,
    ngay_ctu: order.stored,
    loai_ttoan: order.paid,
    trang_thai,
    ten_trang_thai,
    nguyen_tep: order.premium,
    diem_loaitru: order.email.split(';')[0],
  };
}

export const orderOperations: Operations = {
  'ManagerApplication/Get_ListService': (
    { keyword, bkiem_soat }: { keyword: string; bkiem_soat: string },
    { state, user },
  ) => {
    const waiting = [...state.orders.values()]
      .filter(order => order.owner === user.record.ma_user && !order.paid)
      .filter(order => order.plate.includes(bkiem_soat) && order.buyer.toLowerCase().includes(keyword.toLowerCase()))
      .sort((a, b) => daysAgo(a) - daysAgo(b) || b.key - a.key);
    return done({ ListData: waiting.map(cartRow) });
  },

  'ManagerApplication/Check_Edit_Service': ({ pr_key }: { pr_key: unknown }, call) => {
    const order = ownOrder(pr_key, call);
    return done({ check_value: order && mayChange(order) ? 1 : 0 });
  },

  'ManagerApplication/DeleteService': ({ pr_key }: { pr_key: unknown }, call) => {
    const order = ownOrder(pr_key, call);
    if (!order) return unknownOrder(pr_key);
    if (order.paid) return refuse('Đơn đã thanh toán.', '01');
    call.state.orders.delete(order.key);
    return done();
  },

  'ManagerApplication/ActiveService': ({ pr_key, trang_thai }: { pr_key: string; trang_thai: string }, call) => {
    const order = ownOrder(pr_key, call);
    if (!order) return unknownOrder(pr_key);
    if (!call.user.staff) return refuse('Tài khoản không có quyền duyệt đơn.', '01');
    if (!mayChange(order)) return refuse('Đơn đã thanh toán, huỷ, duyệt hoặc gửi link thanh toán.', '01');
    const next = ({ DUYET: 'approved', HUY: 'cancelled' } as const)[trang_thai];
    if (!next) return refuse(`Trạng thái ${trang_thai} không hợp lệ.`, '01');
    call.state.orders.set(order.key, { ...order, state: next });
    return done();
  },

  /** Valid contracts are asked with 1 or 2, expired ones with 0. */
  'ManagerApplication/Get_List_QLHD': (
    { check_status, type }: { check_status: unknown; type: string },
    { state, user },
  ) => {
    const kind = type === 'XCG' ? 'vehicle' : 'people';
    const expired = Number(check_status) === 0;
    const contracts = [...state.orders.values()].filter(
      order =>
        order.paid &&
        order.owner === user.record.ma_user &&
        productInfo(order.product).kind === kind &&
        (readDate(order.end)?.isBefore(today()) ?? false) === expired,
    );
    return done({ ListData: contracts.map(kind === 'vehicle' ? vehicleContract : peopleContract) });
  },
};

const daysAgo = (order: Order): number => today().diff(readDate(order.stored), 'day');

const serial = ({ key }: Order): string => `KTA${String(key).padStart(7, '0')}`;

function contract(order: Order): Reply {
  const { ma_ctu, doituong_bh_tcd, vi, en } = productInfo(order.product);
  const common = { pr_key: order.key, ma_ctu, doituong_bh_tcd, ma_nlvl: '', ten_sp: vi, ten_sp_eng: en };
  return { ...common, data_qr: serial(order) };
}
const vehicleContract = (order: Order): Reply => ({
  ...contract(order),
  so_seri: serial(order),
  bien_ksoat: order.plate,
  ten_khach: order.buyer,
  ngay_dau_seri: order.start.slice(0, 10),
  ngay_cuoi_seri: order.end.slice(0, 10),
});
const peopleContract = (order: Order): Reply => ({
  ...contract(order),
  so_the: '',
  so_donbh: serial(order),
  ho_ten: order.buyer,
  ten_kh: order.buyer,
  ng_gdich: order.buyer,
  loai_the: '',
  bao_lanh: '',
  bao_lanh_eng: '',
  ngay_dau_bh: order.start.slice(0, 10),
  ngay_cuoi_bh: order.end.slice(0, 10),
  so_tienbh: 0,
  phi_bh: order.premium,
  ma_donvi: '01',
  ma_kh: 'KL01',
});
