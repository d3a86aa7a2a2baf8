import { company } from '../i18n/company';
import { call } from '../platform/links';
import { say } from './feedback';

/** Dials the insurer's number, where there is something to dial with. */
export async function callHotline(): Promise<void> {
  if (!(await call(company.HOTLINE))) await say('Phone number is not available');
}
