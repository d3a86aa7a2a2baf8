import { type TextKey, useT } from '../../../i18n/language';
import { bhHomeStore } from '../../../stores/bhHomeStore';
import { useValue } from '../../../utils/observable';

const usual = { 1001: 'tu_50cc_troxuong', 1002: 'tren_50cc', 1003: 'xemaydien_' } satisfies Record<string, TextKey>;

/** The kinds of motorbike; the three usual ones until the catalogue is there. */
export function useMotorbikeKinds() {
  const t = useT();
  const all = useValue(bhHomeStore.bhHomeInfo, lists => lists.LoaixeMotorList);
  return all ?? Object.entries(usual).map(([Value, title]) => ({ Text: t(title), Value }));
}
