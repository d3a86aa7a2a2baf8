import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { colors } from './theme';

/** The pull distance that triggers a refresh. */
const triggerDistance = 110;
/** The height of the spinner's area while pulling. */
const spinnerHeight = (pulled: number) => Math.min(70, pulled / 2);

/** In a browser this component wraps the scrolling list, and detects a pull at its top. */
export function Refresh({ refreshing, onRefresh, style, children }: RefreshControlProps & { children?: ReactNode }) {
  const box = useRef<HTMLElement | null>(null);
  const [pulled, setPulled] = useState(0);
  const refresh = useEffectEvent(() => {
    if (!refreshing) void onRefresh?.();
  });

  useEffect(() => {
    const place = box.current!;
    const isAtTop = () => place.lastElementChild!.scrollTop <= 0;
    let from: number | undefined;
    let distance = 0;
    const start = (y: number) => {
      from = isAtTop() ? y : undefined;
    };
    const move = (event: Event, y: number) => {
      if (from === undefined || !isAtTop()) return;
      distance = Math.max(0, y - from);
      setPulled(distance);
      if (distance > 8 && event.cancelable) event.preventDefault(); // or the browser reloads the whole app
    };
    const end = () => {
      if (from !== undefined && distance > triggerDistance) refresh();
      from = undefined;
      distance = 0;
      setPulled(0);
    };
    const stop = new AbortController();
    const on = { signal: stop.signal, passive: false };
    place.addEventListener('touchstart', event => start(event.touches[0]!.clientY), on);
    place.addEventListener('touchmove', event => move(event, event.touches[0]!.clientY), on);
    place.addEventListener('touchend', end, on);
    place.addEventListener('touchcancel', end, on);
    place.addEventListener('mousedown', event => start(event.clientY), on);
    place.addEventListener('mousemove', event => move(event, event.clientY), on);
    window.addEventListener('mouseup', end, on);
    return () => stop.abort();
  }, []);

  const height = refreshing ? 48 : spinnerHeight(pulled);
  return (
    <View
      ref={view => {
        box.current = view as unknown as HTMLElement | null;
      }}
      style={[styles.box, style]}
    >
      <View style={[styles.spinner, { height }]}>
        {height > 0 && <ActivityIndicator aria-hidden color={colors.blue} />}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, minHeight: 0 },
  spinner: { overflow: 'hidden', justifyContent: 'center' },
});
