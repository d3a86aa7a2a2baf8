import type { TextKey } from '../../../i18n/tables';
import { settings } from '../../../platform/settings';

/** The most that can be claimed in the app for a stay in hospital, on products whose code contains "0107". */
export const INPATIENT_LIMIT = 30_000_000;

/** Benefits that can be claimed; product 010706 has its own list. */
export const BENEFITS = [
  { id: 1, t: 'tuvong' },
  { id: 2, t: 'thuongtat' },
  { id: 3, t: 'chiphiyte' },
  { id: 4, t: 'trocap' },
  { id: 5, t: 'vanchuyencc' },
] as const satisfies readonly { id: number; t: TextKey }[];
export const BENEFITS_010706 = [
  { id: 1, t: 'chiphiyte' },
  { id: 2, t: 'baohiemungthu' },
] as const satisfies readonly { id: number; t: TextKey }[];

/** Forms to fill in by hand; the paths are on `hosts.issuance`. */
export const CLAIM_FORMS = [
  { t: 'gycbh', path: '/api_app/Document/KTA_Claim_Form_viet_anh.doc' },
  { t: 'bmbb_tn', path: '/api_app/Document/KTA_Accident_Report_song_ngu.doc' },
] as const satisfies readonly { t: TextKey; path: string }[];

/** The code of the insurer's unit in Vũng Tàu. */
const VUNG_TAU_UNIT = '16';
/** Cards from Vũng Tàu allow no new claims in the app, except on the contracts in `settings.claimsAllowed`. */
export const isBlockedContract = (ma_donvi: string, so_donbh: string): boolean =>
  ma_donvi === VUNG_TAU_UNIT && !settings.claimsAllowed.includes(so_donbh);
/** Whether a card is from Vũng Tàu: then documents can also be sent to the office there. */
export const isVungTauCard = (so_the: string): boolean => so_the.startsWith(VUNG_TAU_UNIT);
