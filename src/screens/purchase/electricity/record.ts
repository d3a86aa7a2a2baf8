import type { Programme } from '../../../data/programmes';
import type { Insured } from '../../../forms/people';
import { formRecord } from '../../../stores/clearForms';
import type { PeopleOrder } from '../people/record';

/** A household that uses electricity. `people` are relatives who aren't in its register. */
export interface ElectricityOrder extends PeopleOrder, Insured {
  /** How many its register has: they are only counted. */
  registered: string;
  /** So many of a stored order's relatives were only counted, too. They may stay so. */
  unnamed: number;
  programme: string;
  /** What a stored order pays; the form goes by the programme. */
  storedItems: Programme['items'];
  /** When a stored order was issued. */
  issued: string;
}

export const electricityOrder = formRecord<ElectricityOrder>('order');
