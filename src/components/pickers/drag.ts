import type { ScrollViewInstance } from 'react-native';

/** A finger needs no help. */
export const dragWithMouse = (_list: ScrollViewInstance | null): (() => void) | undefined => undefined;
