import { randomInt } from 'node:crypto';
import { customerRecord, placeNames } from './seedAccounts.ts';
import { newToken } from './session.ts';
import { done, refuse, type Account, type Call, type OneTimeCode, type Operations, type Reply } from './state.ts';
import { departmentOf, unitOf } from './units.ts';

const MINUTE = 60_000;
const CODE_LIFE = 10 * MINUTE;
const PHONE_BLOCK_TIME = 5 * MINUTE;

/** The customers' service writes `status` and `message` in lower case. */
const reply = (status: string, payload: Reply = {}): Reply => ({ status, message: '', ...payload });

function sendCode(phone: string, purpose: OneTimeCode['purpose'], { state, log }: Call): Reply {
  if (isBlocked(phone, state.blockedPhones)) return reply('-103');
  const code = String(randomInt(10000)).padStart(4, '0');
  state.codes.set(phone, { code, purpose, sentAt: Date.now(), wrong: 0, accepted: false });
  log(`One-time code for ${phone}: ${code}`);
  return reply('00');
}
const isBlocked = (phone: string, blocked: Map<string, number>): boolean => (blocked.get(phone) ?? 0) > Date.now();
const isFresh = (code: OneTimeCode): boolean => Date.now() - code.sentAt < CODE_LIFE;

interface SignIn {
  Username: string;
  Password: string;
}
type Profile = Record<
  'dien_thoai' | 'tinhtp' | 'quan_huyen' | 'email' | 'ten_user' | 'ngay_sinh' | 'ma_gt' | 'dia_chi' | 'public_key',
  string
>;

const withNewToken = (account: Account) => ({ ...account.record, Token: newToken(account) });

export const accountOperations: Operations = {
  'APIMobile/LoginMyKTA': ({ Username, Password }: SignIn, { state }) => {
    const account = state.accounts.get(Username);
    if (!account || account.staff) return reply('-109');
    // the app accepts any status that isn't negative
    return account.password === Password ? reply('1', { DataUser: withNewToken(account), Token: '' }) : reply('-101');
  },

  'ManagerApplication/Login': ({ Username, Password, Type }: SignIn & { Type: string }, { state }) => {
    const isSingleSignOn = Type === 'RURA_IAM';
    const account = state.accounts.get(isSingleSignOn ? Username.replace(/^tok-iam-/, '') : Username);
    if (!account?.staff)
      return refuse(isSingleSignOn ? 'Tài khoản chưa được phân quyền' : 'Sai tài khoản hoặc mật khẩu');
    if (!isSingleSignOn && account.password !== Password) return refuse('Sai tài khoản hoặc mật khẩu');
    const { Token, ...DataUser } = withNewToken(account);
    return done({ Token, DataUser });
  },

  // sends a code to register a phone number that has no account
  'APIMobile/kiemtra_tkMyKTA': ({ dien_thoai }: { dien_thoai: string }, call) =>
    /^0\d{9}$/.test(dien_thoai) && !call.state.accounts.has(dien_thoai)
      ? sendCode(dien_thoai, 'register', call)
      : reply('-1'),

  // sends a code to reset the password of an account
  'APIMobile/kiemtra_taikhoan_MyKTA': ({ dien_thoai }: { dien_thoai: string }, call) =>
    call.state.accounts.has(dien_thoai) ? sendCode(dien_thoai, 'recover', call) : reply('-1'),

  'APIMobile/kiemtra_otpMyKTA': ({ dien_thoai, otp }: { dien_thoai: string; otp: string }, { state }) => {
    if (isBlocked(dien_thoai, state.blockedPhones)) return reply('-103');
    const sent = state.codes.get(dien_thoai);
    if (!sent || !isFresh(sent)) return reply('-1');
    if (sent.code === otp) {
      sent.accepted = true;
      return reply('00');
    }
    if (++sent.wrong < 3) return reply('-1');
    state.codes.delete(dien_thoai);
    state.blockedPhones.set(dien_thoai, Date.now() + PHONE_BLOCK_TIME);
    return reply('-103');
  },

  'APIMobile/dangky_taikhoanmoi_newMyKTA': (
    { ma_user, matkhau, ma_gioithieu }: { ma_user: string; matkhau: string; ma_gioithieu: string },
    { state },
  ) => {
    const code = state.codes.get(ma_user);
    if (!code?.accepted || code.purpose !== 'register' || state.accounts.has(ma_user)) return reply('-1');
    state.codes.delete(ma_user);
    const ma_gt = referrer(ma_gioithieu, state.accounts) ? ma_gioithieu : '';
    const record = customerRecord(ma_user, { ma_gt });
    state.accounts.set(ma_user, { id: ma_user, password: matkhau, staff: false, record, menu: [] });
    return reply('00');
  },

  'APIMobile/capnhat_matkhauMyKTA': (
    { dien_thoai, otp, matkhau_moi }: { dien_thoai: string; otp: string; matkhau_moi: string },
    { state },
  ) => {
    const code = state.codes.get(dien_thoai);
    const account = state.accounts.get(dien_thoai);
    if (!account || !code?.accepted || code.code !== otp || !isFresh(code)) return reply('-1');
    state.codes.delete(dien_thoai);
    account.password = matkhau_moi;
    return reply('00');
  },

  'APIMobile/delete_user': ({ dien_thoai }: { dien_thoai: string }, { state }) =>
    state.accounts.delete(dien_thoai) ? reply('00') : reply('-1', { message: 'Tài khoản không tồn tại' }),

  // on success the response is the user's record itself, whose status says nothing about the update
  'APIMobile/update_userMyKTA': (
    { dien_thoai, tinhtp, quan_huyen, email, ten_user, ngay_sinh, ma_gt, dia_chi, public_key }: Profile,
    { state },
  ) => {
    const account = state.accounts.get(dien_thoai);
    if (!account || account.record.token_key !== public_key) return reply('-1', { message: 'Tài khoản không tồn tại' });
    if (ma_gt && !referrer(ma_gt, state.accounts)) return reply('-1', { message: 'Mã giới thiệu không tồn tại' });
    const changed = { email, ten_user, ngay_sinh, ma_gt, dia_chi, tinh_tp: tinhtp, quan_huyen };
    Object.assign(account.record, changed, placeNames(tinhtp, quan_huyen));
    return { ...withNewToken(account), status: '1' };
  },

  'Promotion/Get_TTin_GioiThieu': ({ ma_gioithieu, type }: { ma_gioithieu: string; type: string }, { state }) => {
    if (ma_gioithieu === 'HETHAN') return refuse('Mã đã hết hạn', '01');
    if (type === 'KM')
      return discountCodes.includes(ma_gioithieu) ? done({ data: {} }) : refuse('Mã khuyến mãi không tồn tại', '01');
    // a referral code whose response has the codes of unit, department and officer, but not their names
    if (ma_gioithieu === 'KHONGTEN')
      return done({ data: { ma_donvi: '05', ma_pkt: departmentOf('05'), ma_cbkt: 'CB0501' } });
    const account = referrer(ma_gioithieu, state.accounts);
    // a customer's referral code has no seller
    if (account && !account.staff) return done({ data: {} });
    const record = account?.record;
    const unit = unitOf(record?.ma_donvi ?? '');
    if (!record || !unit) return refuse('Mã giới thiệu không tồn tại', '01');
    const [ma_cbkt, ten_cbkt] = unit.officers.find(([code]) => code === record.ma_cbo) ?? unit.officers[0]!;
    const [ma_daily, ten_daily] = unit.agents.find(([code]) => code === record.ma_daily) ?? ['', ''];
    const sales = {
      ma_donvi: unit.code,
      ten_donvi: unit.name,
      ma_pkt: departmentOf(unit.code),
      ten_pban: unit.department,
    };
    return done({ data: { ...sales, ma_cbkt, ten_cbkt, ma_daily, ten_daily } });
  },
};

export const discountCodes = ['KTA2026', 'XEMAY10'];

const referrer = (code: string, accounts: Map<string, Account>): Account | undefined =>
  code ? [...accounts.values()].find(account => account.record.ma_gt === code) : undefined;
