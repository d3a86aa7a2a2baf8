import { getLocales } from 'expo-localization';

/** The language that the phone speaks, as "vi". */
export const deviceLanguage = (): string | null | undefined => getLocales()[0]?.languageCode;
