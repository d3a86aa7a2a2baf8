const channel = new BroadcastChannel('sign-out');

/** The same app in other tabs of this browser. A tab doesn't hear itself. */
export const otherTabs = {
  tellSignOut: (): void => channel.postMessage(''),
  onSignOut: (leave: () => void): void => channel.addEventListener('message', leave),
};
