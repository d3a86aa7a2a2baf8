import type { Insured } from '../../../forms/people';
import { formRecord } from '../../../stores/clearForms';
import type { PeopleOrder } from '../people/record';

/** Up to nine people, who are insured for the same sum. */
export interface AccidentOrder extends PeopleOrder, Insured {
  sotien_bh: string;
  /** What a year costs for each of them. */
  personPremium: number;
  /** The broker's rate. */
  tyle_moigioi: string;
}

export const accidentOrder = formRecord<AccidentOrder>('order');
