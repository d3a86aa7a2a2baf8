import { done, refuse, type BankAccount, type Operations } from './state.ts';

/** Users store the bank accounts for claim payments under their phone number. */
export const bankAccountOperations: Operations = {
  'ManagerApplication/Get_KBTT_ChuyenKhoan': ({ ma_user }: { ma_user: string }, { state, user }) =>
    ma_user === user.record.dien_thoai
      ? done({ ListData: state.bankAccounts.filter(({ so_dien_thoai }) => so_dien_thoai === ma_user) })
      : refuse(`Số điện thoại "${ma_user}" không phải của Quý khách.`, '01'),

  'ManagerApplication/Add_KBTT_ChuyenKhoan': (
    { so_dien_thoai, so_tai_khoan, ten_ngan_hang, ten_chi_nhanh, ten_chu_tk }: BankAccount,
    { state, user },
  ) => {
    if (so_dien_thoai !== user.record.dien_thoai)
      return refuse(`Số điện thoại "${so_dien_thoai}" không phải của Quý khách.`, '01');
    if (!/^[\d ]+$/.test(so_tai_khoan)) return refuse(`Số tài khoản "${so_tai_khoan}" không hợp lệ.`, '01');
    if (!ten_ngan_hang || !ten_chu_tk) return refuse('Chưa có tên ngân hàng hoặc chủ tài khoản.', '01');
    const pr_key = ++state.lastKey;
    state.bankAccounts.push({ pr_key, so_dien_thoai, so_tai_khoan, ten_ngan_hang, ten_chi_nhanh, ten_chu_tk });
    return done();
  },

  'ManagerApplication/Delete_KBTT_ChuyenKhoan_ByKey': ({ pr_key }: { pr_key: string }, { state, user }) => {
    const rest = state.bankAccounts.filter(
      account => account.pr_key !== Number(pr_key) || account.so_dien_thoai !== user.record.dien_thoai,
    );
    if (rest.length === state.bankAccounts.length) return refuse(`Không tìm thấy tài khoản số ${pr_key}.`, '01');
    state.bankAccounts = rest;
    return done();
  },
};
