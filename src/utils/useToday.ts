import { useSyncExternalStore } from 'react';
import { now } from './dates';

function eachSecond(tell: () => void) {
  const timer = setInterval(tell, 1000);
  return () => clearInterval(timer);
}

/** The present day. Phones keep a page open for days; the component is drawn again when a new one begins. */
export const useToday = (): string => useSyncExternalStore(eachSecond, now, now);
