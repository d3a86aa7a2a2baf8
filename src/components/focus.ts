import { createContext, type RefObject, use, useCallback, useEffect } from 'react';
import { AccessibilityInfo, type ScrollViewInstance, type TextInputInstance, type ViewInstance } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';

/** What opens above the page takes a screen reader with it. */
export function useFocusInside(place: RefObject<ViewInstance | null>, isOpen: boolean): void {
  useEffect(() => {
    if (isOpen && place.current) AccessibilityInfo.sendAccessibilityEvent(place.current, 'focus');
  }, [place, isOpen]);
}

/** Only browsers have a key that presses what is in focus. */
export const focusOn = (_view: unknown): void => {};

/** The keyboard's own key leads to the next text field. */
export const focusNext = (): void => KeyboardController.setFocusTo('next');

/** What a field is touched at. */
export type Control = ViewInstance | TextInputInstance;

/** What scrolls the fields inside it. */
export const FormPlace = createContext<RefObject<ScrollViewInstance | null> | undefined>(undefined);

/** Gives what brings a control to the middle of its form, and the person to it. */
export function useLead(): (to: Control | null) => void {
  const form = use(FormPlace);
  return useCallback(
    to => {
      const scroll = form?.current;
      const content = scroll?.getInnerViewRef();
      if (!to) return;
      const isTyped = 'clear' in to;
      if (scroll && content)
        to.measureLayout(content, (_x, y, _width, height) =>
          scroll.measure((_left, _top, _wide, seen) =>
            // The keyboard moves a text field on at once.
            scroll.scrollTo({ y: Math.max(0, y + height / 2 - seen / 2), animated: !isTyped }),
          ),
        );
      if (isTyped) to.focus();
      else AccessibilityInfo.sendAccessibilityEvent(to, 'focus');
    },
    [form],
  );
}
