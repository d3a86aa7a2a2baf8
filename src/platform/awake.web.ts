/** Browsers go on sending, so nothing has to be done. */
export const stayAwake = () => () => {};
