import { type RefObject, useEffect, useRef } from 'react';

/** Tells what runs on after a component was left whether it is still there. */
export function useIsShown(): RefObject<boolean> {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
