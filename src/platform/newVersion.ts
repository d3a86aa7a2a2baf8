/** A phone has all code from the start, so none can be missing. */
export const offerNewVersion = async (_error: unknown): Promise<boolean> => false;
