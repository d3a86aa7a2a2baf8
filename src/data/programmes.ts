import type { TextKey } from '../i18n/tables';

/** Household safety: limits for the house and for what is in it. */
export const SAFETY_PROGRAMMES = [
  { code: 'C1', title: 'chuong_trinhbh1', house: 70_000_000, contents: 30_000_000 },
  { code: 'C2', title: 'chuong_trinhbh2', house: 100_000_000, contents: 50_000_000 },
  { code: 'C3', title: 'chuong_trinhbh3', house: 200_000_000, contents: 100_000_000 },
] as const satisfies readonly { code: string; title: TextKey; house: number; contents: number }[];

/** Comprehensive home has one programme. */
export const HOME_LIMITS = { house: 50_000_000, contents: 20_000_000 };

/** Household accidents: sums for those that electric current causes, and for others. */
export const ELECTRICITY_PROGRAMMES = [
  { code: '0102', title: 'chuong_trinhbhvang', current: 50_000_000, other: 10_000_000, premium: 198_000 },
  { code: '0101', title: 'chuong_trinhbhbac', current: 20_000_000, other: 5_000_000, premium: 98_000 },
] as const satisfies readonly { code: string; title: TextKey; current: number; other: number; premium: number }[];

/** Travel abroad: liability for people up to 70 years old, and for older ones. */
export const TRAVEL_PROGRAMMES = [
  { code: '1', title: 'chuong_trinhbh1', upTo70: 200_000_000, over70: 100_000_000 },
  { code: '2', title: 'chuong_trinhbh2', upTo70: 400_000_000, over70: 200_000_000 },
  { code: '3', title: 'chuong_trinhbh3', upTo70: 600_000_000, over70: 300_000_000 },
  { code: '4', title: 'chuong_trinhbh4', upTo70: 1_000_000_000, over70: 500_000_000 },
  { code: '5', title: 'chuong_trinhbh5', upTo70: 1_400_000_000, over70: 700_000_000 },
  { code: '6', title: 'chuong_trinhbh6', upTo70: 2_000_000_000, over70: 1_000_000_000 },
] as const satisfies readonly { code: string; title: TextKey; upTo70: number; over70: number }[];
