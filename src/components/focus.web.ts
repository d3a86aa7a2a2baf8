import { type RefObject, useEffect } from 'react';
import type { ViewInstance } from 'react-native';

/** Newest last; the keyboard stays in the newest. */
const places: HTMLElement[] = [];
const stay = (event: FocusEvent) => {
  const place = places.at(-1);
  if (place && !place.contains(event.target as Node)) focusOn(place);
};

/** Without a scroll: what opens is still on its way up, and the browser would draw the whole app after it. */
export const focusOn = (view: unknown) => (view as HTMLElement | null)?.focus({ preventScroll: true });

/** What opens above the page takes the keyboard's focus, keeps it while it is open, and gives it back. */
export function useFocusInside(ref: RefObject<ViewInstance | null>): void {
  useEffect(() => {
    const place = ref.current as unknown as HTMLElement;
    const before = document.activeElement;
    if (!places.length) document.addEventListener('focusin', stay);
    places.push(place);
    if (!place.contains(before)) focusOn(place);
    return () => {
      places.splice(places.indexOf(place), 1);
      if (!places.length) document.removeEventListener('focusin', stay);
      if (before instanceof HTMLElement) focusOn(before);
    };
  }, [ref]);
}
