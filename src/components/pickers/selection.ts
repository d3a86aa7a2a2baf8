import type { Selected } from './typing';

/** What was selected in a field just before its text changed: phones have told it. */
export const selectedBefore = (told: Selected, _text: string): Selected => told;
