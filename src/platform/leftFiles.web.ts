/** Browsers store no files of ours. */
export const dropFiles = async (): Promise<void> => {};
export const dropPhoto = dropFiles as (uri: string) => Promise<void>;
