/** Only browsers can open the app more than once: see `otherTabs.web.ts`. */
export const otherTabs = {
  tellSignOut: (_user: string): void => {},
  onSignOut: (_hear: (user: string) => void): void => {},
};
