import { addControlEmails, takeOffControlEmails } from './emails';

test.each([
  ['anh@example.com', 'k1@example.com;k2@example.com'],
  ['anh@example.com;hai@example.com', 'k1@example.com'],
  ['', 'k1@example.com;k2@example.com'],
  ['anh@example.com', ''],
  ['k1@example.com', 'k1@example.com'],
  ['', ''],
])('the address "%s" of a buyer is told from the control addresses "%s"', (buyer, control) => {
  expect(takeOffControlEmails(addControlEmails(buyer, control), control)).toBe(buyer);
});

test('a unit that changed its addresses leaves none of the old ones behind', () => {
  expect(takeOffControlEmails('anh@example.com;k1@example.com', 'k1@example.com;k2@example.com')).toBe(
    'anh@example.com',
  );
});
