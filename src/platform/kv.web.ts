import type { TextStore } from './kv';

/** The browser's own; what phones need for it stays out of the first page. */
export const kv: TextStore = {
  get: async name => localStorage.getItem(name),
  set: async (name, text) => localStorage.setItem(name, text),
  remove: async name => localStorage.removeItem(name),
};
