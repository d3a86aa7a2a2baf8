import type { ScrollViewInstance } from 'react-native';

/** Does nothing on phones, where lists follow the finger. */
export const dragWithMouse = (_list: ScrollViewInstance | null): (() => void) | undefined => undefined;
