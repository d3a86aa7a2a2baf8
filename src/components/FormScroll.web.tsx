import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps } from 'react-native';

/** Browsers scroll the focused field into view. Long content without controls is focusable, so that keys scroll it. */
export function FormScroll(props: ScrollViewProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  const [isFocusable, setIsFocusable] = useState(false);
  useEffect(() => {
    const node = scroll.current?.getScrollableNode() as unknown as HTMLElement;
    const updateIsFocusable = () =>
      setIsFocusable(node.scrollHeight > node.clientHeight && !node.querySelector('input, button, [tabindex="0"]'));
    // An observer reports heights after the page's layout; reading them earlier would force a second layout.
    const observer = new ResizeObserver(updateIsFocusable);
    observer.observe(node.firstElementChild!);
    return () => observer.disconnect();
  }, []);
  return (
    <ScrollView ref={scroll} tabIndex={isFocusable ? 0 : undefined} keyboardShouldPersistTaps="handled" {...props} />
  );
}
