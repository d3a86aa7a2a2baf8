import type { ScrollViewInstance } from 'react-native';

/** Does nothing on phones, where lists follow the finger anyway. */
export const dragWithMouse = (_list: ScrollViewInstance | null): (() => void) | undefined => undefined;
