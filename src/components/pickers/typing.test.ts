import { maskDigits } from './dates';
import { groupDigits, retype } from './typing';

const date = (text: string) => maskDigits(text, 'DD/MM/YYYY');
const passport = (text: string) => text.replace(/\s/g, '');

// "|" stands for the cursor.
test.each([
  ['a digit at the end', groupDigits, '123|', '1234|', '1.234|'],
  ['a digit in the middle', groupDigits, '12|.345', '129|.345', '129|.345'],
  ['a digit that adds a separator', groupDigits, '1|23.456', '19|23.456', '1.9|23.456'],
  ['a deleted digit', groupDigits, '1.23|4', '1.2|4', '12|4'],
  ['a deleted separator', groupDigits, '1.|234', '1|234', '|234'],
  ['a leading zero', groupDigits, '0|', '05|', '5|'],
  ['a pasted amount', groupDigits, '|', '1 500 000 đ|', '1.500.000|'],
  ['pasted decimals', groupDigits, '|', '1.500.000,50|', '1.500.000|'],
  ['decimals of a computer', groupDigits, '|', '1500000.00|', '1.500.000|'],
  ['all deleted', groupDigits, '5|', '|', '|'],
  ['a day made whole', date, '1|0/32/024', '15|0/32/024', '15|/03/2024'],
  ['a deleted slash', date, '12/|03/2024', '12|03/2024', '1|0/32/024'],
  ['a letter at the end', passport, '|', 'C|', 'C|'],
  ['a letter in the middle', passport, 'C|D1', 'CE|D1', 'CE|D1'],
  ['a deleted letter', passport, '12C|', '12|', '12|'],
])('%s', (_what, layOut, before, typed, after) => {
  const plain = (text: string) => text.replace('|', '');
  const { text, cursor } = retype(plain(before), plain(typed), before.indexOf('|'), layOut);
  expect(`${text.slice(0, cursor)}|${text.slice(cursor)}`).toBe(after);
});
