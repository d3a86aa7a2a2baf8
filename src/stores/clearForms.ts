import { type RecordValue, recordValue } from '../utils/observable';

/**
 * What is emptied together: the forms of orders (a declaration of social insurance is one, too), those of claims, the
 * collectors' lists with their filters, and all that belongs to one person.
 */
type Kind = 'order' | 'claim' | 'lists' | 'person';

/** What is emptied when people leave … */
const emptied = {
  /** … by Back or Home in the header of a page */
  page: ['order', 'lists'],
  /** … a purchase or a claim, by any way */
  flow: ['order', 'claim'],
  /** … a renewal for that of another contract */
  renewal: ['order', 'claim', 'lists'],
  signOut: ['order', 'claim', 'lists', 'person'],
} as const satisfies Record<string, Kind[]>;

const registered: { kind: Kind; clear: () => void }[] = [];

/** Registers how to empty what a form remembers besides its record. */
export const onClear = (kind: Kind, clear: () => void): void => {
  registered.push({ kind, clear });
};
/** The record that a form fills in: empty for the next order or claim, and for the next person. */
export function formRecord<T extends object>(kind: Kind): RecordValue<T> {
  const record = recordValue<T>();
  onClear(kind, record.clear);
  return record;
}
/** Registers how to empty what is no form, but must not be there for the next person. */
export const onSignOut = (clear: () => void): void => onClear('person', clear);

export function clearForms(leaving: keyof typeof emptied): void {
  const kinds: readonly Kind[] = emptied[leaving];
  for (const { kind, clear } of registered) if (kinds.includes(kind)) clear();
}
