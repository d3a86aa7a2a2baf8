import { type RefObject, useEffect, useRef } from 'react';

/** A ref that holds whether the component is mounted, for code that may finish after the user left. */
export function useIsMounted(): RefObject<boolean> {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
