import { observable } from '../utils/observable';

interface PointedAt {
  /** The record that the form fills in. */
  of: object;
  /** The field's name in it, or a path such as "people.2.ho_ten". */
  field: string;
  /** What is wrong there. */
  text: string;
}

/** The field where the person who was stopped has to go on. */
export const pointedAt = observable<PointedAt | undefined>(undefined);

/** Leads to a field: it comes into sight, takes the focus and says what is wrong until it is changed. */
export const pointAt = (of: object, field: string, text: string): void => pointedAt.set({ of, field, text });
