import { once } from '../utils/once';
import first from './first.json';
import type texts from './texts.json';

export type Language = 'vi' | 'en';
export type TextKey = keyof typeof first | keyof typeof texts;

/** The Vietnamese text, and the English one if there is one. */
type Translations = string[];
const rows: Record<string, Translations | undefined> = { ...first };

export const addTexts = (more: Record<string, Translations>): void => void Object.assign(rows, more);

/** Falls back to the Vietnamese text if the English one is missing, and to the key if both are. */
export function lookUp(key: TextKey, language: Language): string {
  const [vi, en] = rows[key] ?? [];
  return (language === 'en' ? en : undefined) ?? vi ?? key;
}

/** Whether `message` is the text of `key`, in either language. */
export const isTextOf = (key: TextKey, message: string): boolean =>
  lookUp(key, 'vi') === message || lookUp(key, 'en') === message;

/** Fetches the texts of all pages after the first; screens wait for them. */
export const loadTexts = once(async () => addTexts((await import('./rest')).rest));
