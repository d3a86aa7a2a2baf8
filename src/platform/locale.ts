import { getLocales } from 'expo-localization';

/** The phone's language, such as "vi". */
export const deviceLanguage = (): string | null | undefined => getLocales()[0]?.languageCode;
