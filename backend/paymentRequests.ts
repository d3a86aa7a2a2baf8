import { readFileSync } from 'node:fs';
import { DAY, now } from './dates.ts';
import { dueFor, isOwn, within } from './declarations.ts';
import { done, socialDone, socialRefuse, type Call, type Operations, type Reply, type State } from './state.ts';
import { text } from './values.ts';

/** Declarations that are paid with one transfer. */
export interface PaymentRequest {
  code: string;
  userId: string;
  day: string;
  total: number;
  /** The key of each declaration, and what it cost when the request was made. */
  lines: { declarationKey: number; due: number }[];
  paid: boolean;
}

const UNPAID = 1;
const PAID = 2;

const transferChoices = ({ code, userId, total }: PaymentRequest): Reply[] =>
  [
    ['118000002468', 'Ngân hàng Hồng Hà - Chi nhánh Cầu Giấy'],
    ['900100003579', 'Ngân hàng Sông Lam - Chi nhánh Hà Nội'],
  ].map(([so_tai_khoan, chi_nhanh_nhang]) => ({
    ma_thanhtoan: `KTA|${so_tai_khoan}|${total}|${code} ${userId}`,
    ten_tai_khoan: 'Bảo hiểm KTA',
    so_tai_khoan,
    chi_nhanh_nhang,
    tong_tien: total,
    dien_giai: `${code} ${userId}`,
  }));

const requestRow = (request: PaymentRequest, { declarations }: State): Reply => ({
  pr_key: Number(request.code.slice(2)),
  ma_thanhtoan: request.code,
  ngay_thanhtoan: request.day,
  tong_tien: request.total,
  trang_thai: request.paid ? PAID : UNPAID,
  ma_user: request.userId,
  BHXH_THANHTOAN_CT: request.lines.map(({ declarationKey, due }) => {
    const { ho_ten, ngay_tao, ma_ctu, ma_so_bhxh } = declarations.get(declarationKey) ?? ({} as Reply);
    return { pr_key: declarationKey, ho_ten, ngay_tao, ma_ctu, ma_so_bhxh, so_tien: due };
  }),
  lst_qr_tt: transferChoices(request),
});

function updateDeclarations({ lines }: PaymentRequest, { declarations }: State, change: (key: number) => Reply): void {
  for (const { declarationKey } of lines) {
    const declaration = declarations.get(declarationKey);
    if (declaration) declarations.set(declarationKey, { ...declaration, ...change(declarationKey) });
  }
}

/** Marks a request as paid: its declarations get their receipts. */
export function markRequestPaid(code: string, state: State): boolean {
  const request = state.paymentRequests.get(code);
  if (!request) return false;
  request.paid = true;
  updateDeclarations(request, state, key => ({
    trang_thai_thanh_toan: PAID,
    so_bien_lai_dt: `BL${String(key).padStart(7, '0')}`,
    ngay_bien_lai_dt: now().format(DAY),
    url_bienlai: '/myktadownload/BH_TNCN.pdf',
  }));
  return true;
}

const socialGuideNames = ['Huongdansudungphanmem', 'HDSD_ THU_HO_BHXH'];
const socialGuideFile = new URL('files/huong_dan_kbbt_my_kta_cb.pdf', import.meta.url);

export const paymentRequestOperations: Operations = {
  'BHXH/Input_BHXH_THANHTOAN': ({ BHXH_THANHTOAN_CT: lines, tong_tien }: Reply, call: Call) => {
    const { declarations, paymentRequests } = call.state;
    const chosen = (lines as { fr_key: unknown }[]).map(({ fr_key }) => declarations.get(Number(fr_key)));
    if (!chosen.length || chosen.some(one => !one || !isOwn(one, call) || one.trang_thai_thanh_toan !== 0))
      return socialRefuse('Có tờ khai đã được gom thanh toán.');
    const dues = chosen.map(one => ({ declarationKey: one!.pr_key, due: dueFor(one!) }));
    const total = dues.reduce((sum, { due }) => sum + due, 0);
    if (total !== tong_tien) return socialRefuse('Tổng tiền không khớp với các tờ khai.');
    const request: PaymentRequest = {
      code: `TT${String(++call.state.lastKey).padStart(4, '0')}`,
      userId: text(call.user.record.ma_user),
      day: now().format(DAY),
      total,
      lines: dues,
      paid: false,
    };
    paymentRequests.set(request.code, request);
    updateDeclarations(request, call.state, () => ({ trang_thai_thanh_toan: 1 }));
    return socialDone({ ma_thanhtoan: request.code, lst_qr_tt: transferChoices(request) });
  },

  'BHXH/Get_listBHXH_THANHTOAN': (body: Reply, { state, user }) =>
    done({
      ListData: [...state.paymentRequests.values()]
        .filter(({ userId, day }) => userId === user.record.ma_user && within(day, body.tu_ngay, body.den_ngay))
        .map(request => requestRow(request, state))
        .filter(
          row =>
            text(row.ma_thanhtoan).includes(text(body.ma_thanhtoan)) &&
            (!body.trang_thai_thanh_toan || text(row.trang_thai) === body.trang_thai_thanh_toan),
        )
        .reverse(),
    }),

  'BHXH/delete_BHXH_THANHTOAN': ({ ma_thanhtoan }: Reply, { state, user }) => {
    const request = state.paymentRequests.get(text(ma_thanhtoan));
    if (request?.userId !== user.record.ma_user) return socialRefuse('Không tìm thấy yêu cầu thanh toán.');
    if (request.paid) return socialRefuse('Yêu cầu đã được thanh toán.');
    state.paymentRequests.delete(request.code);
    updateDeclarations(request, state, () => ({ trang_thai_thanh_toan: 0 }));
    return socialDone();
  },

  'BHXH/download_file': ({ ten_file }: Reply) =>
    socialGuideNames.includes(text(ten_file))
      ? socialDone({ FileSize: readFileSync(socialGuideFile).toString('base64') })
      : socialRefuse('Không tìm thấy tài liệu.'),
};
