import { houseItems } from '../data/property';
import { enoughRate, needsItems, totalUpTo } from './insuredItems';
import { firstFault } from './rules';

const rules = [needsItems('msg_tichchon_hmbh'), enoughRate, totalUpTo(50_000_000_000, 'msg_toida50ty')];
const ticked = (...items: [so_tien: string, ty_le: string][]) =>
  houseItems('').map((item, i) => {
    const [so_tien = '', ty_le = ''] = items[i] ?? [];
    return { ...item, so_tien, ty_le, isChecked: !!items[i] };
  });

test.each([
  ['the list if nothing is ticked', ticked(), 'list_hmbh'],
  ['the sum of a ticked item if it is 0', ticked(['0', '0.1']), 'list_hmbh.0.so_tien'],
  ['the second rate if it is too low', ticked(['1.000.000', '0.1'], ['150000000', '0.09']), 'list_hmbh.1.ty_le'],
  ['nothing if only one of two ticked items has a sum and a rate', ticked(['', ''], ['150000000', '0,095']), undefined],
  ['nothing if the sums reach the limit', ticked(['30.000.000.000', '1'], ['20000000000', '1']), undefined],
  [
    'the first sum if the sums exceed the limit',
    ticked(['30.000.000.000', '1'], ['20000000001', '1']),
    'list_hmbh.0.so_tien',
  ],
])('the user must correct %s', (_, list_hmbh, field) => {
  expect(firstFault(rules, { order: { list_hmbh } })?.field).toBe(field);
});
