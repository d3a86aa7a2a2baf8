import type { Selected } from './textEdits';

/** The selection in a field just before its text changed: on phones, the last one that was reported. */
export const selectionBeforeChange = (reported: Selected, _text: string): Selected => reported;
