// The household list that goes with a social or health insurance declaration.

const FIELDS = `pr_key fr_key ho_ten ma_so_bhxh so_so_bhxh ngay_sinh chi_co_nam_sinh MQH_chu_ho gioi_tinh Noi_cap_gks
  ma_tinh_gks ma_huyen_gks ma_xa_gks so_cmnd ghi_chu ho_ten_chu_ho SDT_chu_ho loai_giay_to so_giay_to dia_chi dia_chi_ct
  ma_tinh ma_huyen ma_xa quoc_tich dan_toc`.split(/\s+/);

type Values = Readonly<Record<string, string | number | undefined>>;
/** Where a field of the list comes from, when it has another name there; nothing for one that is left out. */
type Sources = Record<string, string | undefined>;

const head: Sources = {
  pr_key: 'pr_key_chuho',
  fr_key: 'fr_key_chuho',
  ngay_sinh: 'ngay_sinh_chuho_val',
  chi_co_nam_sinh: 'select_loai_ngay_sinh_value',
  MQH_chu_ho: 'moiquanhe_chuho_value',
  gioi_tinh: 'gioi_tinh_chuho',
  Noi_cap_gks: 'noi_cap_gks_chuho',
  so_cmnd: 'so_cmt_hochieu_chuho',
  ghi_chu: 'ghi_chu_chuho',
  dia_chi: 'dia_chi_lh_chuho_ct',
  dia_chi_ct: undefined,
  quoc_tich: 'select_quoctich_chuho_value',
  dan_toc: 'select_dantoc_chuho_value',
};
const member: Sources = { Noi_cap_gks: 'dia_chi_lh_gks', dia_chi: 'dia_chi_lh_ct', dia_chi_ct: undefined };
const alone: Sources = { ngay_sinh: 'ngay_sinh_val', dia_chi: 'dia_chi_lh', dia_chi_ct: 'dia_chi_lh_ct' };

const entryOf = (values: Values, sources: Sources): Values =>
  Object.fromEntries(
    FIELDS.filter(field => !(field in sources) || sources[field]).map(field => [
      field,
      values[sources[field] ?? field] || (field.endsWith('r_key') ? 0 : ''),
    ]),
  );

/** The head of the household. A new declaration has no keys yet. */
export const initChuHoGiaDinh = (declaration: Values): Values =>
  entryOf(
    {
      ...declaration,
      ...(declaration.pr_key ? {} : { pr_key_chuho: 0, fr_key_chuho: declaration.fr_key }),
      loai_giay_to: declaration.loai_giay_to ?? declaration.select_loaigiayto_value,
    },
    head,
  );

/** Head and members, or the one person whom a declaration without a number is about. */
export const initDsNgThan = (declaration: Values, members: readonly Values[]): Values[] =>
  members.length || declaration.ma_so_bhxh
    ? [initChuHoGiaDinh(declaration), ...members.map(values => entryOf(values, member))]
    : [entryOf(declaration, alone)];

/** What a member is taken to be until something else is known. */
const usual: Values = { chi_co_nam_sinh: 'Ngày/Tháng/Năm', quoc_tich: 'VN', dan_toc: '01' };
export const initThanhVienGiaDinh = (known: Values = {}): Values => ({
  ...usual,
  ...Object.fromEntries(Object.entries(known).filter(([field, value]) => value || !(field in usual))),
});
