// The household that goes with a social or health insurance declaration.

const TEXTS = [
  ...['ho_ten', 'ma_so_bhxh', 'so_so_bhxh', 'ngay_sinh', 'chi_co_nam_sinh', 'MQH_chu_ho', 'gioi_tinh', 'Noi_cap_gks'],
  ...['ma_tinh_gks', 'ma_huyen_gks', 'ma_xa_gks', 'so_cmnd', 'ghi_chu', 'ho_ten_chu_ho', 'SDT_chu_ho', 'loai_giay_to'],
  ...['so_giay_to', 'dia_chi', 'dia_chi_ct', 'ma_tinh', 'ma_huyen', 'ma_xa', 'quoc_tich', 'dan_toc'],
] as const;

/** Whoever is insured, heads the household or belongs to it. Other lists of the services say it with these names, too. */
export interface Member extends Record<(typeof TEXTS)[number], string> {
  pr_key: number;
  /** The declaration that it belongs to. */
  fr_key: number;
}

export interface Household {
  participant: Partial<Member>;
  head: Partial<Member>;
  members: readonly Partial<Member>[];
}

/** What a member is taken to be until something else is known. */
const usual = { chi_co_nam_sinh: 'Ngày/Tháng/Năm', quoc_tich: 'VN', dan_toc: '01' } satisfies Partial<Member>;
export const initThanhVienGiaDinh = (known: Partial<Member> = {}): Partial<Member> => ({
  ...known,
  chi_co_nam_sinh: known.chi_co_nam_sinh || usual.chi_co_nam_sinh,
  quoc_tich: known.quoc_tich || usual.quoc_tich,
  dan_toc: known.dan_toc || usual.dan_toc,
});

function entryOf(member: Partial<Member>, isAlone = false): Partial<Member> {
  const fields = TEXTS.filter(name => isAlone || name !== 'dia_chi_ct');
  return {
    pr_key: member.pr_key ?? 0,
    fr_key: member.fr_key ?? 0,
    ...Object.fromEntries(fields.map(name => [name, member[name] ?? ''])),
  };
}

/** As it is sent: the head first; without members, someone who has no number yet stands alone. */
export const initDsNgThan = ({ participant, head, members }: Household): Partial<Member>[] =>
  members.length || participant.ma_so_bhxh
    ? [head, ...members].map(member => entryOf(member))
    : [entryOf(participant, true)];
