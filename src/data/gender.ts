import type { Translate } from '../i18n/language';
import type { TextKey } from '../i18n/tables';

/** Requests contain the Vietnamese word, whatever the app's language. */
export const GENDERS = [
  { t: 'male', value: 'Nam' },
  { t: 'female', value: 'Nữ' },
] as const satisfies readonly { t: TextKey; value: string }[];

/** A stored gender in the language of `t`. */
export function genderText(value: string | undefined, t: Translate): string {
  const gender = GENDERS.find(one => one.value === value);
  return gender ? t(gender.t) : (value ?? '');
}
