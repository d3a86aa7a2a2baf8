/** A browser knows no more than whether it is on line. */
export const reachable = async (_url: string): Promise<boolean> => navigator.onLine;
