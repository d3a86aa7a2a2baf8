import type { Section } from '../../../components/Sections';
import { orderItems } from '../../../data/property';
import type { WithItems } from '../../../forms/insuredItems';
import { formatVnd } from '../../../utils/money';

/** Each insured item with its sum, and below it the rate. */
export const itemsSummary = ({ list_hmbh = [] }: Partial<WithItems>): Section => ({
  t: 'hangmucbhiem',
  icon: 'wholeHome',
  rows: list_hmbh
    .filter(item => orderItems([item]).length)
    .flatMap(({ ten_hm, so_tien, ty_le }) => [
      { t: ten_hm, value: formatVnd(so_tien) },
      !!ty_le && { t: 'tylephi', value: `${ty_le} %` },
    ]),
});
