import { asLanguage, langStore } from '../i18n/language';
import { kv } from '../platform/kv';
import { deviceLanguage } from '../platform/locale';
import { observable } from '../utils/observable';
import { keep } from './device';

/** All staff and agents, not only managers; false for customers. */
const isManager = observable(false);
/** Whether face or finger may stand for the password; undefined until someone has decided. */
const switchToogle = observable<boolean | undefined>(undefined);

/** Who uses the app, and how. (The client of the services is `request`.) */
export const api = { isManager, switchToogle };

const isYes = (kept: unknown) => kept === true;
/** Resolves when the switches are as the last run left them. */
export const switchesRestored = Promise.all([
  keep(isManager, { place: kv, name: '@IS_MANAGER_KEY', read: isYes }),
  keep(switchToogle, {
    place: kv,
    name: '@USER_LOGIN_SWITCH_KEY',
    read: kept => (kept === undefined ? undefined : isYes(kept)),
  }),
  keep(langStore.lang, {
    place: kv,
    name: '@LANG_KEY',
    read: kept => asLanguage((kept as string | undefined) ?? deviceLanguage()),
  }),
]);
