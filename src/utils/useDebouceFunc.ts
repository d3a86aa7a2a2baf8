import { useEffect, useState } from 'react';

/** The value, debounced: once it has stayed unchanged for `delay` ms; the first one at once. */
export function useDebouceFunc<T>(value: T, delay: number): T {
  const [settled, setSettled] = useState(() => value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
