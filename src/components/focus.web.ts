import { type RefObject, useEffect } from 'react';
import type { ViewInstance } from 'react-native';

/** Newest last; the keyboard stays in the newest. */
const places: HTMLElement[] = [];
const stay = (event: FocusEvent) => {
  const place = places.at(-1);
  if (place && !place.contains(event.target as Node)) place.focus();
};

/** What opens above the page takes the keyboard's focus, keeps it while it is open, and gives it back. */
export function useFocusInside(ref: RefObject<ViewInstance | null>): void {
  useEffect(() => {
    const place = ref.current as unknown as HTMLElement;
    const before = document.activeElement;
    if (!places.length) document.addEventListener('focusin', stay);
    places.push(place);
    if (!place.contains(before)) place.focus({ preventScroll: true });
    return () => {
      places.splice(places.indexOf(place), 1);
      if (!places.length) document.removeEventListener('focusin', stay);
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [ref]);
}
