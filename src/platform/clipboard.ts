import { setStringAsync } from 'expo-clipboard';

/** Copies a text to the clipboard. False if a browser refuses. */
export const copy = (text: string): Promise<boolean> => setStringAsync(text);
