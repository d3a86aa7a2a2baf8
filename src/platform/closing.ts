/** Nothing holds a phone's app up when it is closed; `closing.web.ts` is for browsers. */
export const onClosing =
  (_isHeld: () => boolean): (() => void) =>
  () => {};
