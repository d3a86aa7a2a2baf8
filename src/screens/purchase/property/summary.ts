import type { Section } from '../../../components/Sections';
import { orderItems } from '../../../data/property';
import type { InsuredThings } from '../../../forms/items';
import { formatMoney } from '../../../utils/money';
import { coverEnd } from '../shared/period';
import type { PropertyOrder } from './record';

// The parts of a summary that orders for property have in common.

export const money = (amount: number | string | undefined): string => `${formatMoney(amount)} VNĐ`;

export function periodPart(
  { ngayDauBH = '', GioDau = '' }: Partial<PropertyOrder>,
  { dayLess, colon = true }: { dayLess?: boolean; colon?: boolean } = {},
): Section {
  const end = coverEnd(ngayDauBH, GioDau, { dayLess });
  return {
    t: 'lifeCycleInsurance',
    icon: 'period',
    colon,
    rows: [
      { t: 'insurrance_start_date', value: `${ngayDauBH} ${GioDau}` },
      { t: 'insurrance_end_date', value: `${end.day} ${end.time}` },
    ],
  };
}

/** Each insured item with its sum, and below it the rate. */
export const itemsPart = ({ list_hmbh = [] }: Partial<InsuredThings>): Section => ({
  t: 'hangmucbhiem',
  icon: 'wholeHome',
  rows: list_hmbh
    .filter(item => orderItems([item]).length)
    .flatMap(({ ten_hm, so_tien, ty_le }) => [
      { t: ten_hm, value: money(so_tien) },
      !!ty_le && { t: 'tylephi', value: `${ty_le} %` },
    ]),
});
