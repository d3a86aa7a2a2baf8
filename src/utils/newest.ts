/** Counts the runs of something that may be started again before it ends: only the newest one matters. */
export function newest() {
  let last = 0;
  return {
    /** Starts a run, and gives what tells whether it is still the newest. */
    begin: (): (() => boolean) => {
      const mine = ++last;
      return () => mine === last;
    },
    /** No run that was started before matters any more. */
    cancel: (): void => {
      last++;
    },
  };
}
