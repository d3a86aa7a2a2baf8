import { readFileSync } from 'node:fs';
import { emptyRequestBody, type Body } from './apiContract.ts';
import { bankAccountOperations } from './bankAccounts.ts';
import { contractNumber, contractsOf, peopleCoveredBy, isVehicle } from './contracts.ts';
import { dayFromToday, dayOf } from './dates.ts';
import { peopleClaimOperations } from './peopleClaims.ts';
import { policyRow } from './policies.ts';
import { customers, MANY_CONTRACTS } from './seedAccounts.ts';
import type { Call, Operations, Order, PeopleClaim, Reply, State } from './state.ts';
import { text } from './values.ts';
import { vehicleClaimOperations } from './vehicleClaims.ts';

const operations: Operations = { ...bankAccountOperations, ...peopleClaimOperations, ...vehicleClaimOperations };

/** Calls an operation without a request. Throws a refusal, since the claim or account would be missing later. */
function callOperation(call: Call, operation: string, body: Body): Reply {
  const reply = operations[operation]!(body as never, call);
  if (reply.Status !== '00') throw new Error(`${operation}: ${text(reply.Message)}`);
  return reply;
}

const picture = (name: string): string => readFileSync(new URL(`files/${name}`, import.meta.url), 'base64');
const [front, rear, ink] = [picture('giam-dinh-1.jpg'), picture('giam-dinh-2.jpg'), picture('chu-ky.jpg')];

const page = (file_size: string) => ({ is_delete: false, pr_key: 0, file_extension: '.jpg', file_size });
const photo = (file_size: string, ma_hmuc = '') => ({
  ...page(file_size),
  vi_do: 21.03,
  kinh_do: 105.85,
  ngay_chup: dayFromToday(0),
  loai_anh: 1,
  loai_bh: 0,
  path_temp_detail: '',
  ma_hmuc,
});
const signature = { ...photo(ink), file_extension: '.JPG', vi_do: '', kinh_do: '', loai_anh: 2 };

interface ClaimSeed {
  /** The number of a card or a contract. */
  cardOrContract: string;
  daysAgo: number;
  cause: string;
  sum: number;
  more?: Partial<PeopleClaim>;
}

function claimForPerson(call: Call, { cardOrContract, daysAgo, cause, sum, more }: ClaimSeed): void {
  const isCard = !cardOrContract.includes('/');
  const [insured = {}] = peopleCoveredBy(isCard ? '' : cardOrContract, isCard ? cardOrContract : '', call);
  const { ma_user, dien_thoai, email, ten_user } = call.user.record;
  const { Pr_key } = callOperation(call, 'ManagerIndemnify/KhaiBao_BT', {
    ...emptyRequestBody('KhaiBao_BT'),
    ma_donvi: isCard ? '31' : '01',
    ngay_tbao: dayFromToday(0),
    dien_thoai,
    email,
    so_the: insured.so_the,
    ten_dttt: insured.ho_ten,
    ngay_dau: insured.ngay_dau,
    ngay_cuoi: insured.ngay_cuoi,
    ngay_kham: dayFromToday(-daysAgo),
    nguyen_nhan: cause,
    noi_dieutri: 'BV009',
    loai_hinh_dtri: 'ngoai_tru',
    ngay_nhapvien: dayFromToday(-daysAgo),
    ngay_xuatvien: dayFromToday(-daysAgo),
    ma_donvi_capd: '01',
    ten_donvi_capd: 'KTA Hà Nội',
    ma_kh: 'KL01',
    ten_kh: insured.ng_gdich,
    so_donbh: insured.so_donbh,
    hthuc_ttoan: 'Tiền mặt',
    ma_tte: 'VND',
    sotien_yc: String(sum),
    sotien_bt: '0',
    tenng_nhtien: ten_user,
    ma_user,
    pr_key: '0',
    Data_Detail: [page(front), page(rear)],
    gui_hsbt: String(more?.isSent ?? true),
    // the claimed benefits: only claims on cards name them
    ds_quyenloi: isCard ? '1' : '',
  });
  Object.assign(call.state.peopleClaims.get(Number(Pr_key))!, {
    receivedDay: dayFromToday(2 - daysAgo),
    isNumbered: true,
    ...more,
  });
}

/** Declares a claim on a vehicle for `userId`, a phone number. Without photos it isn't signed either. */
function claimForVehicle(call: Call, policy: Order, userId: string, more: Body, photos: object[]): void {
  const row = policyRow(policy);
  const { ma_user, ten_user } = call.user.record;
  const { Pr_key } = callOperation(call, 'ManagerIndemnify/KhaiBao_BT_XCG', {
    ...emptyRequestBody('KhaiBao_BT_XCG'),
    ...Object.fromEntries(
      Object.entries(row).filter(([name]) => name in emptyRequestBody('KhaiBao_BT_XCG') && name !== 'pr_key'),
    ),
    user_id: userId,
    loai_kbtt: 2,
    ngay_kbtt: dayFromToday(0),
    tinh_trang: 2,
    ten_donvi: row.don_vi,
    so_donbh: row.sodon_bh,
    so_seri: row.so_ac,
    dia_chi_kh: row.dia_chi,
    loaihinh_bh: row.ma_sp,
    ngay_cap_seri: dayOf(policy.start),
    ngay_dau_seri: dayOf(policy.start),
    ngay_cuoi_seri: dayOf(policy.end),
    dien_thoai_seri: userId,
    ngay_tthat: dayFromToday(-1),
    ngay_tthatkh: dayFromToday(-1),
    thoigian_tthat: '18:20',
    dia_diemtt: 'Ngã tư Sở, Hà Nội',
    dia_diemttkh: 'Ngã tư Sở, Hà Nội',
    nguyen_nhan_ttat: 'Va vào cột điện khi lùi xe',
    nguyen_nhan_ttatkh: 'Va vào cột điện khi lùi xe',
    so_tienugd: '3',
    ma_user: userId,
    ten_user,
    ma_user_gdv: ma_user,
    tao_qua_app: 0,
    gui_email_kh: 0,
    ten_lai_xe: policy.buyer,
    ...(photos.length && { gplx: '010123456789', hang_xe: 'B2', dang_kiem: 'KD-1234567', ten_nguoi_ky: policy.buyer }),
    pr_key: 0,
    Data_Detail: [],
    Data_NguyenNhan: [],
    yeucau_quydinh: 'true',
    loai_chupanh: 2,
    ...more,
  });
  if (photos.length)
    callOperation(call, 'ManagerIndemnify/Upload_KBBT_XCG', {
      ma_donvi: row.ma_donvi,
      pr_key_ctu: Pr_key,
      data_KBBT: [...photos, signature],
    });
}

/** Adds bank accounts, and claims in different stages. */
export function seedClaims(state: State): void {
  const callBy = (id: string): Call => ({
    state,
    user: state.accounts.get(id)!,
    serverOrigin: '',
    operation: '',
    log: () => {},
  });
  const first = customers[0]!.id;
  const [customer, staff, driver] = [callBy(first), callBy('BINH'), callBy(MANY_CONTRACTS)];
  const own = contractsOf(customer);
  const lastContract = (product: Order['product']) => own.findLast(order => order.product === product)!;

  for (const [ten_ngan_hang, so_tai_khoan] of [
    ['Ngân hàng Sông Hồng', '0123456789'],
    ['Ngân hàng Lúa Vàng', '9704 0001 2345'],
  ])
    callOperation(customer, 'ManagerApplication/Add_KBTT_ChuyenKhoan', {
      so_dien_thoai: first,
      so_tai_khoan,
      ten_ngan_hang,
      ten_chi_nhanh: '',
      ten_chu_tk: 'NGUYEN THI QUYNH HUONG',
    });

  const card = '010012345';
  const accident = contractNumber(lastContract('accident'));
  for (const illness of [
    { cardOrContract: card, daysAgo: 70, cause: 'Viêm dạ dày cấp', sum: 1_500_000, more: { stage: 'paid' } },
    { cardOrContract: card, daysAgo: 25, cause: 'Sốt siêu vi', sum: 2_350_000, more: { stage: 'working' } },
    { cardOrContract: card, daysAgo: 14, cause: 'Viêm họng', sum: 800_000 },
    { cardOrContract: accident, daysAgo: 20, cause: 'Ngã xe máy, bong gân', sum: 4_200_000, more: { isOnPaper: true } },
    { cardOrContract: accident, daysAgo: 9, cause: 'Bỏng nước sôi ở tay', sum: 650_000, more: { isSent: false } },
  ] satisfies ClaimSeed[])
    claimForPerson(customer, illness);

  const photos = [photo(front), photo(rear)];
  claimForVehicle(customer, lastContract('motorbike'), first, { tinh_trang: 4, hang_xe: 'A1', dang_kiem: '' }, photos);
  claimForVehicle(customer, lastContract('carLiability'), first, { tinh_trang: 3 }, photos);
  const causes = [{ nguyen_nhan_id: 1, mo_ta: 'Cột điện', is_delete: false, pr_key: 0 }];
  claimForVehicle(
    staff,
    lastContract('carDamage'),
    first,
    {
      loai_kbtt: 1,
      tao_qua_app: 1,
      nguoi_lienhe: customers[0]!.name,
      dienthoai_lienhe: first,
      Data_NguyenNhan: causes,
    },
    [],
  );
  for (const policy of contractsOf(driver).filter(isVehicle).slice(0, 25))
    claimForVehicle(driver, policy, MANY_CONTRACTS, {}, photos);
}
