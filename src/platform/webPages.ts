import { documentUrl, hosts, settings } from './settings';

/** Pages of the insurer's own web site, opened in the browser. */
export const webPages = {
  privacy: `${hosts.website}/chinhsachbaomat`,
  /** By default, the document with this insurance's terms. */
  motorbike: settings.sites.motorbike || documentUrl('motorbikeRules'),
  car: settings.sites.car || `${hosts.website}/baohiemoto`,
  house: settings.sites.house,
};
