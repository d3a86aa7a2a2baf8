import { observable, useValue } from '../utils/observable';
import texts from './texts.json';

export type Language = 'vi' | 'en';
export type TextKey = keyof typeof texts;
export type Translate = (key: TextKey) => string;

/** Vietnamese stands in where the English text is missing. */
const inLanguage =
  (code: Language): Translate =>
  key => {
    const [vi, en] = texts[key] as [string, string?];
    return (code === 'en' ? en : undefined) ?? vi;
  };
const translators = { vi: inLanguage('vi'), en: inLanguage('en') };

const lang = observable<Language>('vi');
export const langStore = {
  lang,
  /** For code outside components. */
  translate: ((key: TextKey) => translators[lang.get()](key)) as Translate,
};

/** For components: another function in each language, so that whatever was made with it is made anew. */
export const useT = (): Translate => translators[useValue(lang)];
