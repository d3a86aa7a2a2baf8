import type { Selected } from './typing';

let selected: Selected | undefined;
document.addEventListener(
  'beforeinput',
  ({ target }) => {
    const { selectionStart, selectionEnd } = target as HTMLInputElement;
    selected = { start: selectionStart ?? 0, end: selectionEnd ?? 0 };
  },
  true,
);

/** What was selected in a field just before its text changed: React doesn't tell if it was done by touch. */
export const selectedBefore = (): Selected | undefined => selected;
