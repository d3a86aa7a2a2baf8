import { act, renderHook } from '@testing-library/react-native';
import { recordValue } from '../utils/observable';
import { type Premium, usePremium } from './usePremium';

interface Order {
  sum: string;
  fee: number;
  rate: number;
}
type Answer = Awaited<ReturnType<Premium<Order, string>['ask']>>;

test.each<[string, () => Promise<Answer>, fee: number, leadsOn: boolean]>([
  ['a premium leads on', async () => ({ fee: 86000, rate: 2 }), 86000, true],
  ['one below 0 does not', async () => ({ fee: -500 }), -500, false],
  ['a refused one is none', async () => ({ refused: 'Không có phí' }), 0, false],
])('%s', async (_what, ask, fee, leadsOn) => {
  const order = recordValue<Order>();
  order.set({ sum: '1' });
  const about: Premium<Order, string> = {
    inputs: ({ sum }) => sum,
    ask,
    premium: 'fee',
    besides: ['rate'],
    isKnown: of => !!of.fee,
  };
  const { result } = await renderHook(() => usePremium(order, about));
  await act(async () => {});
  expect(order.get().fee).toBe(fee);
  let isReady: boolean | undefined;
  await act(async () => void result.current().then(is => (isReady = is)));
  expect(isReady ?? false).toBe(leadsOn);
});

test('one that cannot be asked for is none, and asked for again', async () => {
  const order = recordValue<Order>();
  order.set({ sum: '1' });
  const ask = jest.fn<Promise<Answer>, []>().mockRejectedValueOnce(new Error('Network Error'));
  ask.mockResolvedValue({ fee: 86000 });
  const { result } = await renderHook(() =>
    usePremium(order, { inputs: ({ sum }) => sum, ask, premium: 'fee', isKnown: of => !!of.fee }),
  );
  await act(async () => {});
  expect(order.get().fee).toBe(0);
  await act(async () => {
    await result.current();
  });
  expect(order.get().fee).toBe(86000);
});
