import { setStringAsync } from 'expo-clipboard';

/** Copies a text to the clipboard. False if that isn't allowed. */
export const copy = (text: string): Promise<boolean> => setStringAsync(text);
