import type { Translate } from '../i18n/language';
import type { TextKey } from '../i18n/tables';

/** The services keep the Vietnamese word. */
export const GENDERS = [
  { t: 'male', value: 'Nam' },
  { t: 'female', value: 'Nữ' },
] as const satisfies readonly { t: TextKey; value: string }[];

/** In the language of the moment. */
export function genderText(value: string | undefined, t: Translate): string {
  const gender = GENDERS.find(one => one.value === value);
  return gender ? t(gender.t) : (value ?? '');
}
