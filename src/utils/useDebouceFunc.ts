import { useEffect, useState } from 'react';

/** The value after it has been unchanged for `delay` ms; the first one immediately. */
export function useDebouceFunc<T>(value: T, delay: number): T {
  const [settled, setSettled] = useState(() => value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
