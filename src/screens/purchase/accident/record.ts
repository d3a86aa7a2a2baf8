import type { WithPeople } from '../../../forms/people';
import { formRecord } from '../../../stores/clearForms';
import type { PeopleOrder } from '../people/record';

/** An order for up to nine people, all insured for the same sum. */
export interface AccidentOrder extends PeopleOrder, WithPeople {
  sotien_bh: string;
  personPremium: number;
  /** The broker's commission rate. Not in the form, but a stored order may have it. */
  tyle_moigioi: string;
}

export const accidentOrder = formRecord<AccidentOrder>('order');
