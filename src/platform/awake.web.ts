/** Nothing to do: browsers continue uploads. */
export const stayAwake = () => () => {};
