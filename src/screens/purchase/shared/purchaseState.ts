import type { Sent } from '../../../api/read';
import { formRecord } from '../../../stores/clearForms';

export interface Referral {
  /** The code that was looked up; of any other one this says nothing. */
  code: string;
  isValid: boolean;
  /** Unit, department, officer and agent: codes and names. */
  data: Sent;
}

/** What belongs to the purchase under way, but not to its order. */
interface PurchaseState {
  /** What the box said when it was last seen. */
  agrees: boolean;
  /** The last one that was looked up: the code in the order may still be changed. */
  referral: Referral;
}

export const purchaseState = formRecord<PurchaseState>('order');
