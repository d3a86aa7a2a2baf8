/** Tracks the runs of a task that may be restarted before it ends: only the newest run counts. */
export function newest() {
  let last = 0;
  return {
    /** Starts a run. The returned function says whether it is still the newest. */
    begin: (): (() => boolean) => {
      const mine = ++last;
      return () => mine === last;
    },
    /** No run counts as the newest until another one starts. */
    cancel: (): void => {
      last++;
    },
  };
}
