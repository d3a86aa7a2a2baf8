import type { TextStore } from './kv';

/** localStorage: the package that phones use would enlarge the first download. */
export const kv: TextStore = {
  get: async name => localStorage.getItem(name),
  set: async (name, text) => localStorage.setItem(name, text),
  remove: async name => localStorage.removeItem(name),
};
