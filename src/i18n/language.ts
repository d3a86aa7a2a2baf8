import { observable, useValue } from '../utils/observable';
import { type Language, type TextKey, lookUp } from './tables';

export type { Language, TextKey };
export { isTextOf, loadTexts } from './tables';
export type Translate = (key: TextKey) => string;

const translators: Record<Language, Translate> = { vi: key => lookUp(key, 'vi'), en: key => lookUp(key, 'en') };

const langList = [
  { langCode: 'vi', langName: 'Việt Nam' },
  { langCode: 'en', langName: 'English' },
] as const satisfies readonly { langCode: Language; langName: string }[];

const lang = observable<Language>('vi');
export const langStore = {
  lang,
  /** The available languages. */
  langList,
  /** The current entry of `langList`. */
  get langObject() {
    return langList.find(({ langCode }) => langCode === lang.get())!;
  },
  /** For code outside components. */
  translate: (key: TextKey): string => translators[lang.get()](key),
};

/** For components. Returns a different function for each language, so that React re-renders texts after a switch. */
export const useT = (): Translate => translators[useValue(lang)];

/** Returns a function that picks a name in the app's language; many names come only in Vietnamese. */
export function useNames(): (vi: string, en: string) => string {
  const isEnglish = useValue(lang) === 'en';
  return (vi, en) => (isEnglish && en.trim() ? en : vi);
}

/** Converts a language code from the device or its storage. Languages without texts become Vietnamese. */
export const asLanguage = (code: string | null | undefined): Language =>
  langList.find(({ langCode }) => langCode === code)?.langCode ?? 'vi';
