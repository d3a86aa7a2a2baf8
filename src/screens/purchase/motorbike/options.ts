import { useEffect } from 'react';
import { type TextKey, useT } from '../../../i18n/language';
import { bhHomeStore } from '../../../stores/bhHomeStore';
import { useValue } from '../../../utils/observable';

/** How long the cover may last. */
export const years = { 1: 'oneYear', 2: 'twoYears', 3: 'threeYears' } as const;

const usualKinds = { 1001: 'tu_50cc_troxuong', 1002: 'tren_50cc', 1003: 'xemaydien_' } satisfies Record<
  string,
  TextKey
>;

/** The kinds of motorbike; the three usual ones until the catalogue is loaded. */
export function useMotorbikeKinds() {
  const t = useT();
  const all = useValue(bhHomeStore.bhHomeInfo, lists => lists.LoaixeMotorList);
  useEffect(() => void bhHomeStore.ensure(['LoaixeMotorList']), []);
  return all ?? Object.entries(usualKinds).map(([Value, title]) => ({ Text: t(title), Value }));
}
