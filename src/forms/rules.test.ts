import type { Draft } from './draft';
import { allFaults, needs, type Rule } from './rules';

type Order = Partial<Record<'name' | 'phone' | 'day', string>>;
const rules: readonly Rule<Pick<Draft<Order>, 'order'>>[] = [
  needs('phone', () => 'Which phone?'),
  needs('name', () => 'Who?'),
  [({ order }) => (order.name ?? '').length < 2, () => 'The whole name, please', 'name'],
  [({ order }) => !order.day, () => 'A fault without a field'],
  needs('day', () => 'When?'),
];

test.each<[Order, string | undefined, string[]]>([
  [{}, 'Which phone?', ['Who?', 'When?']],
  [{ phone: '09', name: 'A' }, 'The whole name, please', ['When?']],
  [{ phone: '09', name: 'An', day: '1' }, undefined, []],
])('reports the first fault of %j, if any, and one for each other field', (order, first, others) => {
  const found = allFaults(rules, { order });
  expect(found?.text).toBe(first);
  expect(found?.others?.map(({ text }) => text) ?? []).toEqual(others);
});
