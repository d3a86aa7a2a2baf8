import { dayFromToday, readDate, now } from './dates.ts';
import { products } from './products.ts';
import { done, refuse, type Call, type Operations, type Order, type Reply } from './state.ts';

/** An order as it is read from a request body. */
export type OrderData = Omit<Order, 'key' | 'userId' | 'storedOn' | 'state' | 'linkSent' | 'paid'>;

export const ownOrder = (key: unknown, { state, user }: Call): Order | undefined => {
  const order = state.orders.get(Number(key));
  return order?.userId === user.record.ma_user ? order : undefined;
};
const mayChange = (order: Order): boolean => order.state === 'waiting' && !order.linkSent && !order.paid;

export const unknownOrder = (key: unknown): Reply => refuse(`Không tìm thấy đơn bảo hiểm số ${String(key)}.`, '01');

/** Key "0" creates an order, any other key replaces that order. */
export function storeOrder(key: unknown, data: OrderData, call: Call): Reply {
  const { orders } = call.state;
  const storedOn = dayFromToday(0);
  if (!Number(key)) {
    const next = ++call.state.lastKey;
    orders.set(next, { ...newOrder(call.user.record.ma_user, storedOn), ...data, key: next });
    return done({ Pr_key: String(next) });
  }
  const order = ownOrder(key, call);
  if (!order) return { ...unknownOrder(key), Pr_key: '' };
  if (!mayChange(order))
    return { ...refuse('Đơn đã thanh toán, huỷ, duyệt hoặc gửi link thanh toán.', '01'), Pr_key: '' };
  orders.set(order.key, { ...order, ...data });
  return done({ Pr_key: String(order.key) });
}
export const newOrder = (userId: string, storedOn: string) =>
  ({ userId, storedOn, state: 'waiting', linkSent: false, paid: false }) as const;

const states = { waiting: ['CHO', 'Chờ'], approved: ['DUYET', 'Duyệt'], cancelled: ['HUY', 'Huỷ'] } as const;

function cartRow(order: Order): Reply {
  const { ma_ctu, doituong_bh_tcd, vi, en } = products[order.product];
  const [trang_thai, ten_trang_thai] = states[order.state];
  return {
    pr_key: order.key,
    ma_ctu,
    doituong_bh_tcd,
    ng_gdich: order.buyer,
    bien_ksoat: order.plate,
    ten_sp: `${vi} - ${en}`,
    ngay_ctu: order.storedOn,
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
      .filter(order => order.userId === user.record.ma_user && !order.paid)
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
};

const daysAgo = (order: Order): number => now().diff(readDate(order.storedOn), 'day');
