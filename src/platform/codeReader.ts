/** Phones read QR codes natively. */
export const prepareCodeReader = async (): Promise<void> => {};
