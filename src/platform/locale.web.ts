/**
 * The browser's language, such as "vi"; the package for phones is slow, as it also reads calendar and number formats.
 */
export const deviceLanguage = (): string | undefined => navigator.language.split('-')[0];
