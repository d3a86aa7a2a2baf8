import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { onClosing } from './closing';

/** Returns a function that tells whether people see this page now: another page, or a sheet, may lie above it. */
export function useSeen(): () => boolean {
  const page = use(NavigationContext);
  return useCallback(() => page?.isFocused() ?? true, [page]);
}

/** Whether people see this page; the component is drawn again when that changes. */
export function useIsSeen(): boolean {
  const page = use(NavigationContext);
  const listen = useCallback(
    (tell: () => void) => {
      const stops = [page?.addListener('focus', tell), page?.addListener('blur', tell)];
      return () => stops.forEach(stop => stop?.());
    },
    [page],
  );
  return useSyncExternalStore(listen, useSeen());
}

/** Runs when the page is left, by whatever way, and before the next one begins. */
export function useLeaving(leave: () => void): void {
  const page = use(NavigationContext);
  const run = useEffectEvent(leave);
  useEffect(() => page?.addListener('beforeRemove', () => run()), [page]);
}

/**
 * While `isHeld` says so, people leave this page only once `mayLeave` has let them go, by whatever way. When a browser
 * closes the page, it asks in its own words.
 */
export function useGuardedLeaving(isHeld: () => boolean, mayLeave: () => Promise<boolean>): void {
  const page = use(NavigationContext);
  const held = useEffectEvent(isHeld);
  const asked = useEffectEvent(mayLeave);
  useEffect(
    () =>
      page?.addListener('beforeRemove', event => {
        if (!held()) return;
        event.preventDefault();
        // the navigator doesn't ask this page again about the same way out
        void asked().then(leaves => leaves && page.dispatch(event.data.action));
      }),
    [page],
  );
  useEffect(() => onClosing(() => held()), []);
}
