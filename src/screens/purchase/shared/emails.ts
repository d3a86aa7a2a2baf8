import { request } from '../../../api/request';
import type { Buyer, SalesData } from './order';

// The services keep the unit's own control addresses behind the buyer's, all in one text.

const split = (emails: string) => emails.split(';').filter(Boolean);

export const addControlEmails = (email: string, control: string): string => [email, control].filter(Boolean).join(';');

/** The buyer's part: each control address comes off the end once, so a buyer with such an address keeps it. */
export function takeOffControlEmails(emails: string, control: string): string {
  const left = split(emails);
  const own = split(control);
  while (own.includes(left.at(-1) ?? '')) own.splice(own.indexOf(left.pop()!), 1);
  return left.join(';');
}

/** The control addresses of a unit, between ";". It may have none. */
async function emailsOf(ma_donvi: string): Promise<string> {
  const about = { ten_dmuc: 'EMAIL_KSTT', ma_user: '', ma_donvi, giatri_chon: '', parent_value: '' };
  const entries = await request.quietly('danhMucRURA', about);
  return (entries ?? []).map(({ Value }) => Value).join(';');
}

/** Those that an order goes out with, if they can be had: a stored one knows them, unless it is another unit's now. */
export async function controlEmails(
  { ma_donvi, ds_email_kstt }: Partial<SalesData>,
  referral: Partial<SalesData> = {},
): Promise<string> {
  const unit = referral.ma_donvi || (ds_email_kstt === undefined && ma_donvi);
  return unit ? emailsOf(unit).catch(() => '') : (ds_email_kstt ?? '');
}

/**
 * The buyer's part of what a stored order holds: nearly always the first address, if the unit's can't be had. An order
 * that says itself which are the unit's has only the buyer's there.
 */
export const buyersEmail = async ({
  email = '',
  ma_donvi = '',
  ds_email_kstt,
}: Partial<Pick<Buyer & SalesData, 'email' | 'ma_donvi' | 'ds_email_kstt'>>): Promise<string> =>
  ds_email_kstt === undefined
    ? emailsOf(ma_donvi).then(
        control => takeOffControlEmails(email, control),
        () => split(email)[0] ?? '',
      )
    : email;
