import { addToDay, now } from '../../../utils/dates';
import { cardEnd, cardStart, lastMonth, withDays } from './days';
import type { Declaration } from './record';

const inDays = (days: number) => addToDay(now(), days, 'day');

test.each<[string, Partial<Declaration>, string]>([
  ['starts on the day after the old one ends', { ngay_cuoi_the_cu: inDays(20) }, inDays(21)],
  [
    'starts on the day of the receipt if the old one has ended',
    { ngay_cuoi_the_cu: inDays(-80), ngay_bien_lai: inDays(-2) },
    inDays(-2),
  ],
  ['starts in 30 days if there is no old one', { ngay_bien_lai: inDays(-2) }, inDays(30)],
  [
    'starts on the day that the user entered',
    { ngay_cuoi_the_cu: inDays(20), Tu_ngay_bhyt: '29/02/2028' },
    '29/02/2028',
  ],
])('a new health card %s, and is valid for a year', (_, order, start) => {
  expect(cardStart(order)).toBe(start);
  expect(cardEnd(order)).toBe(addToDay(addToDay(start, 1, 'year'), -1, 'day'));
  expect(cardEnd({ ...order, ngay_het_han_bhyt: '' })).toBe('');
});

test.each([
  ['05/2024', '12', '04/2025'],
  ['11/2024', '24', '10/2026'],
  ['11/2024', '1', '11/2024'],
])('from %s, %s months last until %s', (tu_thang_nam, so_thang, last) =>
  expect(lastMonth({ tu_thang_nam, so_thang })).toBe(last),
);

test('the last month is empty without a number of months or a valid first month', () => {
  expect(lastMonth({ tu_thang_nam: '11/2024', so_thang: '0' })).toBe('');
  expect(lastMonth({ tu_thang_nam: '1/20', so_thang: '12' })).toBe('');
});

test('default dates follow the clock until `withDays` has filled them in', () => {
  const order = { ngay_cuoi_the_cu: '01/01/2027', so_thang: '3' };
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59) });
  const read = withDays(order);
  jest.setSystemTime(new Date(2027, 0, 1));
  const next = withDays(order);
  expect(withDays(read)).toEqual(read);
  jest.useRealTimers();
  expect(read).toMatchObject({ Tu_ngay_bhyt: '02/01/2027', tu_thang_nam: '12/2026', den_thang_nam: '02/2027' });
  expect(next).toMatchObject({ Tu_ngay_bhyt: '31/01/2027', tu_thang_nam: '01/2027', den_thang_nam: '03/2027' });
});
