/** Only browsers show the app more than once; `otherTabs.web.ts` is theirs. */
export const otherTabs = { tellSignOut: (): void => {}, onSignOut: (_leave: () => void): void => {} };
