import { damageGroups, singleDamages } from './damage';

const item = (ma_hmuc: string, ma_nhmuc = '') => ({ ma_hmuc, ma_nhmuc, ten_nhmuc: ma_nhmuc, hmuc_vp: '' });

test('damaged parts are offered by group, and those without one singly', () => {
  const items = [item('10', 'A'), item('12', 'A'), item('13', 'B'), item('05'), item('09'), item('02'), item('11')];
  expect(damageGroups(items).map(({ ma_hmuc }) => ma_hmuc)).toEqual(['10', '13']);
  expect(singleDamages(items).map(({ ma_hmuc }) => ma_hmuc)).toEqual(['09', '05']);
});
