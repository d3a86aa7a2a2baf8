import { type RefObject, useEffect } from 'react';
import { AccessibilityInfo, type ViewInstance } from 'react-native';

/** What opens above the page takes a screen reader with it. */
export function useFocusInside(place: RefObject<ViewInstance | null>): void {
  useEffect(() => {
    if (place.current) AccessibilityInfo.sendAccessibilityEvent(place.current, 'focus');
  }, [place]);
}

/** Only browsers have a key that presses what is in focus. */
export const focusOn = (_view: unknown): void => {};
