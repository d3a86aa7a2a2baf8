import type { TextKey } from '../../i18n/language';

/** An office that the page of branches shows in full. */
interface Office {
  t: TextKey;
  code: string;
  /** The lines below the office's address, in order. */
  facts: readonly (readonly [TextKey, 'dien_thoai' | 'fax' | 'hotline' | 'email'])[];
  /** Lines whose values are the app's own texts. */
  fixedFacts?: readonly (readonly [TextKey, TextKey])[];
}
const phone = ['KTAIntroTab4', 'dien_thoai'] as const;
const fax = ['KTAIntroTab5', 'fax'] as const;
const facts = [['hotline_', 'hotline'], phone, fax, ['KTAIntroTab6', 'email']] as const;
export const MAIN_OFFICES: readonly Office[] = [
  {
    t: 'tru_so_chinh',
    code: '00',
    facts: [phone, fax],
    fixedFacts: [
      ['KTAIntroTab6', 'KTAIntroTab6_1'],
      ['KTAIntroTab7', 'product_website'],
    ],
  },
  { t: 'baohiem_phianam', code: '25', facts },
  { t: 'baohiem_trungtamphiabac', code: '31', facts },
  { t: 'baohiem_trungtamphianam', code: '32', facts },
];

/** `code` is the `vung_mien` of the units in the region. */
export const REGIONS = [
  { t: 'chinhanh_mienbac', code: 'MB' },
  { t: 'chinhanh_mientrung', code: 'MT' },
  { t: 'chinhanh_miennam', code: 'MN' },
] as const satisfies readonly { t: TextKey; code: string }[];
