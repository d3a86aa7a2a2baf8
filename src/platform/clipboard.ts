import { setStringAsync } from 'expo-clipboard';

/** Puts a text where other apps can paste it. False if that isn't allowed. */
export const copy = (text: string): Promise<boolean> => setStringAsync(text);
