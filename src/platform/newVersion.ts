/** Only browsers can lack code after a release (`newVersion.web.ts`): a phone has all of it from the start. */
export const offerNewVersion = async (_error: unknown): Promise<boolean> => false;
