/** A phone has all of its code. */
export const offerNewVersion = async (_error: unknown): Promise<boolean> => false;
