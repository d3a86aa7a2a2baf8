import { langStore } from '../../../i18n/language';
import { coverText } from './cover';

test.each([
  ['vi', 10_000_000, '10 triệu đồng/người/vụ'],
  ['vi', 1_500_000, '1,5 triệu đồng/người/vụ'],
  ['vi', 500_000, '0,5 triệu đồng/người/vụ'],
  ['vi', 12_345_678, '12,345678 triệu đồng/người/vụ'],
  ['en', 30_000_000, '30 million VND/person/case'],
] as const)('in language "%s" a cover of %d đồng reads "%s"', (language, amount, text) => {
  langStore.lang.set(language);
  expect(coverText(amount, langStore.translate)).toBe(text);
});
