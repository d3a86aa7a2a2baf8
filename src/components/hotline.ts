import { company } from '../i18n/company';
import { call } from '../platform/links';
import { say } from './feedback';

/** Calls the insurer's hotline, if the device can make calls. */
export async function callHotline(): Promise<void> {
  if (!(await call(company.HOTLINE))) await say('Phone number is not available');
}
