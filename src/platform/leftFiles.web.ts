/** A browser leaves no files of ours. */
export const dropFiles = async (): Promise<void> => {};
