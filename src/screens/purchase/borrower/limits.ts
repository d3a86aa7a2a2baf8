import {
  addToDay,
  daysBetween,
  getAge,
  isDay,
  now,
  rewriteDay,
  YEAR_FORMAT,
  DATE_TIME_FORMAT,
  yearsBetween,
} from '../../../utils/dates';
import { readAmount } from '../../../utils/money';
import { type CoverEnd, coverEnd } from '../shared/period';
import type { BorrowerOrder } from './record';

type Order = Partial<BorrowerOrder>;

/** Once it is typed in full. */
const birthday = ({ ngay_sinh = '' }: Order) => (isDay(ngay_sinh) ? ngay_sinh : '');
const yearOf = (day: string) => Number(rewriteDay(day, DATE_TIME_FORMAT, YEAR_FORMAT));

/** From the 18th birthday to the 65th. */
export function isOfOtherAge(order: Order): boolean {
  const age = getAge(birthday(order));
  return age < 18 || age > 65;
}

/** Cover ends with the 70th birthday at the latest; once this year's birthday has passed, with the 69th. */
function lastDay(order: Order): string {
  const born = birthday(order);
  const age = yearsBetween(born);
  const isToCome = yearOf(now()) - yearOf(born) > age;
  return age < 69 ? addToDay(born, isToCome ? 70 : 69, 'year') : '';
}

const months = ({ thang_bh }: Order) => Number(thang_bh) || 0;
const lasts = (day: string, last: string) => daysBetween(last, day) > 0;

/** So many months would reach beyond that. */
export const lastsTooLong = (order: Order): boolean =>
  months(order) > 0 && lasts(addToDay(order.ngayDauBH ?? '', months(order), 'month'), lastDay(order));

/** Nothing is known of it before the birthday is. */
export function loanEnd(order: Order): CoverEnd {
  const { day, time } = coverEnd(order.ngayDauBH, order.GioDau, { months: months(order), dayLess: true });
  const last = lastDay(order);
  return { day: lasts(day, last) ? last : last && day, time };
}

const BILLION = 1_000_000_000;
/** In the 60th year of life. */
const isOld = (order: Order) => yearsBetween(birthday(order)) >= 59;
export const exceedsAll = (order: Order): boolean => !isOld(order) && readAmount(order.sotien_bh) > 5 * BILLION;
export const exceedsForOld = (order: Order): boolean => isOld(order) && readAmount(order.sotien_bh) > 2 * BILLION;

/** What is paid after an illness. */
export const illnessSum = ({ sotien_bh }: Order): number => Math.min(readAmount(sotien_bh), BILLION / 2);
