import type { Section } from '../../../components/Sections';
import { formatMoney } from '../../../utils/money';
import type { CoverEnd } from '../shared/period';
import { buyerPart, periodPart } from '../shared/summary';
import { type PeopleOrder, premiumOf } from './record';

// The parts of a summary, with the labels for covers sold by staff.

export const staffBuyerPart = (order: Partial<PeopleOrder>): Section =>
  buyerPart(order, ['fullName', 'address', 'phone_number', 'email']);

export const staffPeriodPart = (order: Partial<PeopleOrder>, end: CoverEnd): Section =>
  periodPart(order, end, {
    t: 'thoi_han_bao_hiem_qlhd',
    first: 'firstDateOfInsurrance',
    last: 'lastDayOfInsurance',
  });

export const premiumPart = (order: Partial<PeopleOrder>): Section => ({
  t: 'infor_fees',
  icon: 'premium',
  rows: [],
  total: { t: 'phibaohiem', amount: formatMoney(premiumOf(order)) },
});
