import type { Selected } from './typing';

/** The selection in a field just before its text changed: phones have reported it. */
export const selectedBefore = (told: Selected, _text: string): Selected => told;
