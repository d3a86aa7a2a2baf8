/** Browsers don't keep the screen on; `awake.ts` is for phones. */
export const stayAwake = () => () => {};
