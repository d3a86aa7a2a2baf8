/** Counts the runs of something that may be started again before it ends: only the newest one matters. */
export function newest() {
  let last = 0;
  return {
    /** Starts a run, and returns a function that says whether it is still the newest. */
    begin: (): (() => boolean) => {
      const mine = ++last;
      return () => mine === last;
    },
    /** Ends the newest run: none that was started so far counts any more. */
    cancel: (): void => {
      last++;
    },
  };
}
