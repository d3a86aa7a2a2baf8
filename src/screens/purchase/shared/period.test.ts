import { coverEnd, coverMonths } from './period';

test.each([
  ['until the anniversary', '15/03/2025', '09:30', '15/03/2026', '09:29', {}],
  ['until the anniversary', '15/03/2025', '00:00', '15/03/2026', '23:59', {}],
  ['of exactly a year', '15/03/2025', '00:00', '14/03/2026', '23:59', { endsDayBefore: true }],
  ['of exactly a year', '15/03/2025', '00:01', '15/03/2026', '00:00', { endsDayBefore: true }],
  ['of exactly a year', '29/02/2024', '10:00', '28/02/2025', '09:59', { endsDayBefore: true }],
  ['of exactly 12 months', '01/06/2024', '00:00', '31/05/2025', '23:59', { months: 12, endsDayBefore: true }],
  ['of 18 months', '31/08/2025', '14:30', '28/02/2027', '14:29', { months: 18 }],
  ['of exactly 300 months', '10/06/2024', '00:00', '09/06/2049', '23:59', { months: 300, endsDayBefore: true }],
] as const)('a cover %s that starts on %s at %s ends on %s at %s', (_, start, time, day, until, length) => {
  expect(coverEnd(start, time, length)).toEqual({ day, time: until });
  expect(coverMonths(start, time, day, length)).toBe('months' in length ? length.months : 12);
});

test('a cover without a valid first day has no last day', () => {
  expect([coverEnd(), coverEnd('31/02/2025', '08:00')]).toEqual([
    { day: '', time: '' },
    { day: '', time: '07:59' },
  ]);
});
