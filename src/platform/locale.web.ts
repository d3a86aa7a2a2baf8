/** The language that the browser asks for, as "vi"; the package that phones use first works out calendars and numbers. */
export const deviceLanguage = (): string | undefined => navigator.language.split('-')[0];
