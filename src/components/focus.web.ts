import { type RefObject, useEffect } from 'react';
import type { ViewInstance } from 'react-native';

/** Newest last; the keyboard stays in the newest. */
const places: HTMLElement[] = [];
/** What had the focus on the page itself: a button loses it while what it started is running. */
let onPage: EventTarget | null = null;
const stay = ({ target }: FocusEvent) => {
  const place = places.at(-1);
  if (!place) onPage = target;
  else if (!place.contains(target as Node)) focusOn(place);
};
if (typeof document !== 'undefined') document.addEventListener('focusin', stay);

/** Without a scroll: what opens is still on its way up, and the browser would draw the whole app after it. */
export const focusOn = (view: unknown) => (view as HTMLElement | null)?.focus({ preventScroll: true });

/** What opens above the page takes the keyboard's focus, keeps it while it is open, and gives it back. */
export function useFocusInside(ref: RefObject<ViewInstance | null>): void {
  useEffect(() => {
    const place = ref.current as unknown as HTMLElement;
    const before = document.activeElement === document.body ? onPage : document.activeElement;
    places.push(place);
    if (!place.contains(document.activeElement)) focusOn(place);
    return () => {
      places.splice(places.indexOf(place), 1);
      if (!(before instanceof HTMLElement)) return;
      focusOn(before);
      // What was started may end a moment after its last message.
      if (document.activeElement === document.body) setTimeout(() => places.length || focusOn(before), 50);
    };
  }, [ref]);
}
