import { langStore, type Language } from '../i18n/language';
import { observable } from '../utils/observable';

/** Who uses the app and how. */
export const api = {
  /** Staff and agents, not customers. */
  isManager: observable(false),
  /** The remembered sign-in may be used after a look at face or finger; undefined until decided. */
  switchToogle: observable<boolean | undefined>(undefined),

  setLanguage: (code: Language) => langStore.lang.set(code),
};
