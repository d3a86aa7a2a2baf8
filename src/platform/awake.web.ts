/** Browsers go on sending. */
export const stayAwake = () => () => {};
