import { useSyncExternalStore } from 'react';
import { now } from './dates';

function eachSecond(notify: () => void) {
  const timer = setInterval(notify, 1000);
  return () => clearInterval(timer);
}

/** Today's date. Phones keep a page open for days, so the component re-renders when a new day begins. */
export const useToday = (): string => useSyncExternalStore(eachSecond, now, now);
