import { type RefObject, useEffect, useRef } from 'react';

/** A ref that says whether the component is still there, for code that runs on after people have left it. */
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
