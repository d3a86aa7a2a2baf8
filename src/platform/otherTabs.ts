/** Only browsers show the app more than once; `otherTabs.web.ts` is theirs. */
export const otherTabs = {
  tellSignOut: (_user: string): void => {},
  onSignOut: (_hear: (user: string) => void): void => {},
};
