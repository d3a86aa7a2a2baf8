import type { RawRecord } from '../../../api/read';
import { formRecord } from '../../../stores/clearForms';

export interface Referral {
  /** The code that was looked up. The user may have changed the field since. */
  code: string;
  isValid: boolean;
  /** The referrer's unit, department, officer and agent: codes and names. */
  data: RawRecord;
}

/** State of the current purchase that isn't part of its order. */
interface PurchaseState {
  /** Whether the consent box was ticked when the user left the summary. */
  agrees: boolean;
  /** The referral code that was looked up last. */
  referral: Referral;
  /** The province whose default seller the service refused to return, once the customer has seen the message. */
  provinceWithoutSeller: string;
}

export const purchaseState = formRecord<PurchaseState>('order');
