import { hosts } from './settings';

/** Pages of the insurer's own web site, opened in the browser. */
export const webPages = {
  privacy: `${hosts.website}/chinhsachbaomat`,
  motorbike: `${hosts.website}/baohiemxemay`,
};
