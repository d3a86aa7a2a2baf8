/** The longest that a list waits for idle time, in milliseconds. */
const LONGEST = 1000;

// Browsers have hardly any idle time during scrolling: without a timeout a list would end after its first cards.
const whenIdle = window.requestIdleCallback as typeof window.requestIdleCallback | undefined;
if (whenIdle) window.requestIdleCallback = (task, options) => whenIdle(task, { timeout: LONGEST, ...options });
