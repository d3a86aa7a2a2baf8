import { type RefObject, useEffect } from 'react';
import type { ViewInstance } from 'react-native';
import { isStill } from './motion';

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
export function useFocusInside(ref: RefObject<ViewInstance | null>, isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return undefined;
    const place = ref.current as unknown as HTMLElement;
    const before = document.activeElement === document.body ? onPage : document.activeElement;
    place.inert = false;
    places.push(place);
    if (!place.contains(document.activeElement)) focusOn(place);
    return () => {
      places.splice(places.indexOf(place), 1);
      // It may take a moment to leave.
      place.inert = true;
      if (place.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
      if (!(before instanceof HTMLElement)) return;
      focusOn(before);
      // What was started may end a moment after its last message.
      if (isNowhere()) setTimeout(() => places.length || !isNowhere() || focusOn(before), 50);
    };
  }, [ref, isOpen]);
}
const isNowhere = () => document.activeElement === document.body;

/** Enter leads to the next text field, as the keyboard's own key does on phones. */
export function focusNext(): void {
  const now = document.activeElement;
  const form = now?.closest('[role=dialog], [role=main]') ?? document;
  const typed = 'input:not([type=file], [readonly], [disabled]), textarea';
  const fields = [...form.querySelectorAll<HTMLElement>(typed)].filter(field => field.offsetParent);
  fields[fields.indexOf(now as HTMLElement) + 1]?.focus();
}

/** Brings a control to the middle of its form, and the person to it. */
function lead(to: unknown): void {
  (to as HTMLElement | null)?.scrollIntoView({ block: 'center', behavior: isStill() ? 'auto' : 'smooth' });
  focusOn(to);
}
export const useLead = () => lead;
