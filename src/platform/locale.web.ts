/** The browser's language, such as "vi"; the package for phones is slow, as it also reads calendars and numbers. */
export const deviceLanguage = (): string | undefined => navigator.language.split('-')[0];
