import type { RawRecord } from '../../../api/read';
import { formRecord } from '../../../stores/clearForms';

export interface Referral {
  /** The code that was looked up. The user may have changed the field since. */
  code: string;
  isValid: boolean;
  /** Codes and names of the referrer's unit, department, officer and agent, if any. */
  data: RawRecord;
}

/** State of the current purchase that isn't part of its order. */
interface PurchaseState {
  /** Whether the user has ticked the consent box. */
  agrees: boolean;
  /** The referral code that was looked up last. */
  lookedUpReferral: Referral;
  /** The province for which a missing default seller has already been reported to the customer. */
  noSellerReportedFor: string;
}

export const purchaseState = formRecord<PurchaseState>('order');
