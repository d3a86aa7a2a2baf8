/** Phones read codes natively. */
export const prepareCodeReader = async (): Promise<void> => {};
