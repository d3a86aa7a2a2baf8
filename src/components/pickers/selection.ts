import type { Selected } from './typing';

/** What was selected in a field just before its text changed, where that isn't told otherwise: phones do tell. */
export const selectedBefore = (): Selected | undefined => undefined;
