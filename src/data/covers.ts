import type { Translate } from '../i18n/language';
import { formatNumber } from '../utils/money';

const MILLION = 1_000_000;
const levels = [5, 10, 20, 50, 100, 150, 200].map(millions => String(millions * MILLION));

/**
 * Accident covers on offer, in đồng for each person and accident. People of channel 906 may not type another amount
 * in their place.
 */
export const COVERS = { motorbike: levels, channel906: levels.slice(0, 2), car: levels.slice(1) };
/** Stands for an amount that isn't on offer. */
export const OTHER_COVER = 'khac';

/** "10 triệu đồng/người/vụ", "1,5 triệu đồng/người/vụ" */
export const coverText = (amount: number, t: Translate): string =>
  `${formatNumber(amount / MILLION, 6)} ${t('donvitrieunguoi')}`;
