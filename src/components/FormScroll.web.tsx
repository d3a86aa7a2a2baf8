import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps } from 'react-native';

/** Browsers bring the field in use into view themselves. Where there is only text, the keyboard's arrows scroll it. */
export function FormScroll(props: ScrollViewProps) {
  const place = useRef<ScrollViewInstance>(null);
  const [isText, setIsText] = useState(false);
  useEffect(() => {
    const node = place.current?.getScrollableNode() as unknown as HTMLElement;
    const look = () =>
      setIsText(node.scrollHeight > node.clientHeight && !node.querySelector('input, button, [tabindex="0"]'));
    // This hears of heights after the browser has laid out the page; asking sooner makes it do so twice.
    const sizes = new ResizeObserver(look);
    sizes.observe(node.firstElementChild!);
    return () => sizes.disconnect();
  }, []);
  return <ScrollView ref={place} tabIndex={isText ? 0 : undefined} keyboardShouldPersistTaps="handled" {...props} />;
}
