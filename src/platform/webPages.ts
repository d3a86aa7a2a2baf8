import { documentUrl, hosts, settings } from './settings';

/** Public pages and documents of the insurer, opened in the browser. */
export const webPages = {
  privacy: `${hosts.website}/chinhsachbaomat`,
  /** By default, the terms of motorbike insurance. */
  motorbike: settings.sites.motorbike || documentUrl('motorbikeRules'),
  car: settings.sites.car || `${hosts.website}/baohiemoto`,
  house: settings.sites.house,
};
