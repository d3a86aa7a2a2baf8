import { iconOf, productOf } from './products';

test.each([
  ['MOTO', 'anything', 'motorbike', 'motorbike'],
  ['AUTO', 'AUTOSER', 'carDamage', 'car'],
  ['AUTO', 'AUTO_KHANCAP', 'rescue', 'rescue'],
  ['TNCN', 'TNDT', 'electricity', 'electricAccident'],
  ['TNCN', 'TNCNAPP', 'accident', 'personalAccident'],
  ['BHTS', '020101', 'fire', 'fire'],
])('an order with the codes %s / %s has the product "%s" and the icon "%s"', (ma_ctu, doituong_bh_tcd, id, icon) => {
  expect(productOf({ ma_ctu, doituong_bh_tcd })?.id).toBe(id);
  expect(iconOf({ ma_ctu, doituong_bh_tcd })).toBe(icon);
});

test('an order of an unknown kind has no product, and an icon only if it covers personal accidents', () => {
  const accident = { ma_ctu: 'TNCN', doituong_bh_tcd: 'other' };
  const property = { ma_ctu: 'BHTS', doituong_bh_tcd: 'other' };
  expect([productOf(accident), productOf(property)]).toEqual([undefined, undefined]);
  expect([iconOf(accident), iconOf(property)]).toEqual(['personalAccident', undefined]);
});
