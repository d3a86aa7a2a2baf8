import { outlineLevel, isUnlimited } from './benefitOutline';

test.each([
  ['010000', 'CNG1', 1],
  ['040046', 'CNG1', 2],
  ['040046', 'CNG2', 3],
  ['050005', 'CNG6', 3],
  ['040048', 'CNG6', 3],
  ['999999', 'CNG1', 2],
])('the benefit %s of a %s contract is on level %s of the outline', (ma_dieutri_new, ma_ctu, level) => {
  expect(outlineLevel({ ma_dieutri: '', ma_dieutri_new }, { ma_ctu, ma_sp: '' })).toBe(level);
});

test('a benefit is unlimited only if its limit is in days and at least a thousand', () => {
  expect([isUnlimited('0107', 1000), isUnlimited('0107', 999), isUnlimited('0101', 5000)]).toEqual([
    true,
    false,
    false,
  ]);
});
