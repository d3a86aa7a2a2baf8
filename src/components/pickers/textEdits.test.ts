import { maskDigits } from './dates';
import { amountIn, dayIn, groupDigits, applyEdit } from './textEdits';

const amount = [groupDigits, amountIn] as const;
const date = [(text: string) => maskDigits(text, 'DD/MM/YYYY'), dayIn('DD/MM/YYYY')] as const;
const month = [(text: string) => maskDigits(text, 'MM/YYYY'), dayIn('MM/YYYY')] as const;
const passport = [(text: string) => text.replace(/\s/g, '')] as const;

// "|" marks the cursor, or both ends of the selection.
test.each([
  ['a digit typed at the end', amount, '123|', '1234|', '1.234|'],
  ['a digit typed in the middle', amount, '12|.345', '129|.345', '129|.345'],
  ['a digit that adds a separator', amount, '1|23.456', '19|23.456', '1.9|23.456'],
  ['a deleted digit', amount, '1.23|4', '1.2|4', '12|4'],
  ['a deleted separator', amount, '1.|234', '1|234', '|234'],
  ['a leading zero', amount, '0|', '05|', '5|'],
  ['a pasted amount', amount, '|', '1 500 000 đ|', '1.500.000|'],
  ['a pasted amount with decimals', amount, '|', '1.500.000,50|', '1.500.000|'],
  ['a pasted amount without separators, with decimals', amount, '|', '1500000.00|', '1.500.000|'],
  ['a pasted message that contains an amount', amount, '|', 'Chị chuyển 1.500.000 đ nhé|', '1.500.000|'],
  ['a pasted amount in English notation', amount, '|', 'VND 150,000.00|', '150.000|'],
  ['a pasted amount with non-breaking spaces', amount, '|', '1\u00a0500\u00a0000 ₫|', '1.500.000|'],
  ['pasted full-width digits', amount, '|', '１５００００|', '150.000|'],
  ['a pasted message with two numbers (rejected)', amount, '|', 'Chị chuyển 1.500.000 đ ngày 15/8|', '|'],
  ['two numbers pasted over a longer one (rejected)', amount, '1.500.000|', 'Trả 20.000 lần 2|', '1.500.000|'],
  ['a pasted amount in thousands (rejected)', amount, '|', '500k|', '|'],
  ['a pasted amount in millions (rejected)', amount, '|', '2 triệu|', '|'],
  ['a pasted amount in millions, without accents (rejected)', amount, '|', '15 trieu|', '|'],
  ['a pasted amount with one decimal, which may mean millions (rejected)', amount, '|', '1.5|', '|'],
  ['a pasted amount that lacks its last digit (rejected)', amount, '|', '1.500.00|', '|'],
  ['a pasted amount that is too long (rejected)', amount, '|', '1234567890123456|', '|'],
  ['the same amount pasted without its two separators', amount, '1.500.000|', '1500000|', '1.500.000|'],
  ['the same amount pasted without its only separator', amount, '150.000|', '150000|', '150.000|'],
  ['the same amount pasted with decimals', amount, '150.000|', '150.000,00 đ|', '150.000|'],
  ['an amount with decimals pasted over ten times as much', amount, '|1.500.000|', '150.000,00 đ|', '150.000|'],
  ['a deleted selection at the start', amount, '|1.|500.000', '|500.000', '|500.000'],
  ['a pasted amount that begins like the old one', amount, '150.000|', '150.000.000|', '150.000.000|'],
  ['an amount pasted after another one (rejected)', amount, '8|', '8500000|', '8|'],
  ['an amount pasted over a selected one', amount, '|8|', '8500000|', '8.500.000|'],
  ['an amount pasted in front of the same one (rejected)', amount, '|1.500.000', '1500000|1.500.000', '|1.500.000'],
  ['an amount pasted in front of a zero (rejected)', amount, '|0', '1500000|0', '|0'],
  ['an amount pasted after a zero', amount, '0|', '01.500.000|', '1.500.000|'],
  ['a message pasted after a zero', amount, '0|', '0hỗ trợ 50.000 đ|', '50.000|'],
  ['a key that types three zeros', amount, '1.500|', '1.500000|', '1.500.000|'],
  ['a digit typed before the last one was formatted', amount, '15.001|', '1.50012|', '150.012|'],
  ['a digit typed before the last comma was removed', amount, '1|', '1,5|', '15|'],
  ['a digit typed while the cursor is reported late', amount, '1.500.000|', '1.5900.000|', '15.900.000|'],
  ['a digit deleted while the cursor is reported late', amount, '123.456|', '123.56|', '12.356|'],
  ['one digit too many (rejected)', amount, '1|23.456.789.012.345', '19|23.456.789.012.345', '1|23.456.789.012.345'],
  ['deleting the last digit', amount, '5|', '|', '|'],
  ['a digit that completes a date', date, '1|0/32/024', '15|0/32/024', '15|/03/2024'],
  ['a deleted slash', date, '12/|03/2024', '12|03/2024', '1|0/32/024'],
  ['a digit typed into a complete date (rejected)', date, '15/0|8/1990', '15/09|8/1990', '15/0|8/1990'],
  ['a slash typed after a day with one digit', date, '1|', '1/|', '01|'],
  ['a hyphen typed after a month with one digit', month, '8|', '8-|', '08|'],
  ['a slash typed after a day with two digits', date, '15|', '15/|', '15|'],
  ['a digit typed before the zero of the day was added', date, '01|', '1/1|', '01/1|'],
  ['a slash typed before the zero of the day was added', date, '01/2|', '1/2/|', '01/02|'],
  ['a pasted sentence with a date', date, '|', 'Ngày 15/8/1990.|', '15/08/1990|'],
  ['the same date pasted without its zero', date, '15/08/1990|', '15/8/1990|', '15/08/1990|'],
  ['a pasted date with a time', date, '|', '10:05 15/08/2026|', '15/08/2026|'],
  ['two pasted dates (rejected)', date, '|', '15/08/2026 - 15/08/2027|', '|'],
  ['a pasted date without slashes', date, '|', '15081990|', '15/08/1990|'],
  ['a pasted date with spaces', date, '|', '15 08 1990|', '15/08/1990|'],
  ['a pasted month with one digit', month, '|', '8/1990|', '08/1990|'],
  ['a letter typed at the end', passport, '|', 'C|', 'C|'],
  ['a letter typed in the middle', passport, 'C|D1', 'CE|D1', 'CE|D1'],
  ['a deleted letter', passport, '12C|', '12|', '12|'],
])('the text and the cursor are correct after %s', (_what, [format, read], before, typed, after) => {
  const plain = (text: string) => text.replaceAll('|', '');
  const selected = { start: before.indexOf('|'), end: before.lastIndexOf('|') };
  if (selected.start < selected.end) selected.end--;
  const { text, cursor } = applyEdit(plain(before), plain(typed), selected, format, read);
  expect(`${text.slice(0, cursor)}|${text.slice(cursor)}`).toBe(after);
});
