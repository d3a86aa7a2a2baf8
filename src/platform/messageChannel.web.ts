// Firefox drops messages that are sent while the user leaves the page. React sends itself one before it renders, and
// would wait for it forever if the user comes back. So its channel then gets another one.
window.MessageChannel = class extends MessageChannel {
  constructor() {
    super();
    window.addEventListener('pageshow', () => this.port2.postMessage(null));
  }
};
