import { OTHER_COVER } from '../../../data/covers';
import { formatMoney, readAmount } from '../../../utils/money';
import type { VehicleOrder } from './record';

/** What the accident cover pays for each person; 0 without it. */
export function coverOf({ join_insurrance, muc_trach_nhiem, so_tien_khac }: Partial<VehicleOrder>): number {
  if (!join_insurrance) return 0;
  return readAmount(muc_trach_nhiem === OTHER_COVER ? so_tien_khac : muc_trach_nhiem);
}

/** The other way round: a stored amount as the form shows it. */
export function asCover(amount: number, levels: readonly string[]): Partial<VehicleOrder> {
  const level = String(amount);
  if (!amount || levels.includes(level)) return { muc_trach_nhiem: amount ? level : '', so_tien_khac: '' };
  return { muc_trach_nhiem: OTHER_COVER, so_tien_khac: formatMoney(amount) };
}
