import { useSyncExternalStore } from 'react';
import { now } from './dates';

function eachSecond(tell: () => void) {
  const timer = setInterval(tell, 1000);
  return () => clearInterval(timer);
}

/** Today's date. Phones keep a page open for days, so the component re-renders when a new day begins. */
export const useToday = (): string => useSyncExternalStore(eachSecond, now, now);
