import { iconOf, productOf } from './products';

test.each([
  ['MOTO', 'anything', 'motorbike', 'motorbike'],
  ['AUTO', 'AUTOSER', 'carDamage', 'car'],
  ['AUTO', 'AUTO_KHANCAP', 'rescue', 'rescue'],
  ['TNCN', 'TNDT', 'electricity', 'electricAccident'],
  ['TNCN', 'TNCNAPP', 'accident', 'personalAccident'],
  ['TNCN', 'other', undefined, 'personalAccident'],
  ['BHTS', '020101', 'fire', 'fire'],
  ['BHTS', 'other', undefined, undefined],
])('an order with the codes %s / %s has the product %s and the icon %s', (ma_ctu, doituong_bh_tcd, id, icon) => {
  expect(productOf({ ma_ctu, doituong_bh_tcd })?.id).toBe(id);
  expect(iconOf({ ma_ctu, doituong_bh_tcd })).toBe(icon);
});
