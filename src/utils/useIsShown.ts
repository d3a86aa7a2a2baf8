import { type RefObject, useEffect, useRef } from 'react';

/** A ref that holds whether the component is mounted, for code that may finish after the user left. */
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
