import { userStore } from '../../../stores/userStore';
import { addControlEmails, buyersOwnEmail, takeOffControlEmails } from './emails';

test.each([
  ['anh@example.com', 'k1@example.com;k2@example.com'],
  ['anh@example.com;hai@example.com', 'k1@example.com'],
  ['', 'k1@example.com;k2@example.com'],
  ['anh@example.com', ''],
  ['k1@example.com', 'k1@example.com'],
  ['', ''],
])('the buyer’s email "%s" can be separated from the control emails "%s"', (buyer, control) => {
  expect(takeOffControlEmails(addControlEmails(buyer, control), control)).toBe(buyer);
});

test('a unit’s control emails are removed from a stored e-mail field even if the unit has added one since', () => {
  expect(takeOffControlEmails('anh@example.com;k1@example.com', 'k1@example.com;k2@example.com')).toBe(
    'anh@example.com',
  );
});

test.each([
  ['is refused', 'anh@example.com', { Status: '-1', Message: 'Hệ thống đang bận' }],
  ['finds no data', 'anh@example.com', { Status: '-503' }],
  ['returns an empty list', 'anh@example.com;hai@example.com', { Status: '00', Data: [] }],
  [
    'returns "hai@example.com" and "ba@example.com"',
    'anh@example.com',
    { Status: '00', Data: [{ Value: 'hai@example.com' }, { Value: 'ba@example.com' }] },
  ],
])(
  'if the request for control emails %s, the buyer’s part of "anh@example.com;hai@example.com" is "%s"',
  async (_, buyers, reply) => {
    userStore.signIn({ ma_user: 'AN', Token: 'tk' });
    globalThis.fetch = (async () => ({
      status: 200,
      text: async () => JSON.stringify(reply),
    })) as unknown as typeof fetch;
    expect(await buyersOwnEmail({ email: 'anh@example.com;hai@example.com', ma_donvi: '02' })).toBe(buyers);
  },
);
