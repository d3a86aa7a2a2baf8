import { type RecordValue, recordValue } from '../utils/observable';

/**
 * What is cleared together: the forms of orders (and declarations of social insurance), those of claims, the
 * collectors' lists with their filters, and all other data of one user.
 */
type Kind = 'order' | 'claim' | 'lists' | 'person';

/** What is cleared when the user leaves … */
const emptied = {
  /** … a page by Back or Home in its header */
  page: ['order', 'lists'],
  /** … a purchase or a claim in any way */
  flow: ['order', 'claim'],
  /** … a renewal for that of another contract */
  renewal: ['order', 'claim', 'lists'],
  signOut: ['order', 'claim', 'lists', 'person'],
} as const satisfies Record<string, Kind[]>;

const registered: { kind: Kind; clear: () => void }[] = [];

/** Registers how to clear what a form keeps outside its record. */
export const onClear = (kind: Kind, clear: () => void): void => {
  registered.push({ kind, clear });
};
/** The record that a form fills in: cleared for the next order or claim, and for the next user. */
export function formRecord<T extends object>(kind: Kind): RecordValue<T> {
  const record = recordValue<T>();
  onClear(kind, record.clear);
  return record;
}
/** Registers how to clear other data that the next user must not see. */
export const onSignOut = (clear: () => void): void => onClear('person', clear);

export function clearForms(leaving: keyof typeof emptied): void {
  const kinds: readonly Kind[] = emptied[leaving];
  for (const { kind, clear } of registered) if (kinds.includes(kind)) clear();
}
