// Firefox drops messages that are sent while the user leaves the page. React sends itself one before it renders, and
// would wait for it forever if the user comes back. So its channel then gets another one.
window.MessageChannel = class extends MessageChannel {
  constructor() {
    super();
    window.addEventListener('pageshow', () => this.port2.postMessage(null));
  }
};

/** The longest that a list waits for idle time, in milliseconds. */
const LONGEST = 1000;

// Browsers have hardly any idle time during scrolling: without a timeout a list would end after its first cards.
const whenIdle = window.requestIdleCallback as typeof window.requestIdleCallback | undefined;
if (whenIdle) window.requestIdleCallback = (task, options) => whenIdle(task, { timeout: LONGEST, ...options });
