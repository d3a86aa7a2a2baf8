import { request } from '../../api/request';
import { navigate } from '../../platform/navigation';
import { type CartRow, cartStore, readRow } from '../../stores/cartStore';
import { actions, toggleTick } from './actions';

jest.mock('../../platform/navigation', () => ({ navigate: jest.fn(), isAt: () => true }));

const pay = actions.customer[0]!;
const rawOrder = { pr_key: 7, ma_ctu: 'MOTO', nguyen_tep: 66000 };
const { list, currentObj } = cartStore;
const ticked = () => currentObj.get() as CartRow;

/** Mocks the service's cart, with this order. */
const cart = (order = rawOrder) =>
  jest
    .spyOn(request, 'quietly')
    .mockReset()
    .mockResolvedValue({ Status: '00', ListData: [order] });
const mayBePaid = (check_value: number) =>
  jest.spyOn(request, 'Check_Service_To_Edit_RURA').mockResolvedValue({ Status: '00', check_value });
const gateway = (reply: object) => jest.spyOn(request, 'byName').mockReset().mockResolvedValue(reply);

beforeEach(async () => {
  jest.mocked(navigate).mockReset();
  cart();
  mayBePaid(1);
  gateway({ Status: '00', URL_Value: 'https://gateway.example' });
  await list.loadAll();
  toggleTick(list.rows.get()[0]!);
});

test.each([
  ['opens the payment page', 'is unchanged', async () => {}],
  ['opens the payment page', 'was reloaded with the cart', list.reload],
  ['opens nothing', 'was unticked', async () => toggleTick(ticked())],
  [
    'opens nothing',
    'has another price',
    async () => {
      cart({ ...rawOrder, nguyen_tep: 86000 });
      await list.reload();
      toggleTick(list.rows.get()[0]!);
    },
  ],
])('paying %s if the order %s when the gateway responds', async (result, _, change) => {
  jest.mocked(request.byName).mockImplementation(async () => {
    await change();
    return { Status: '00', URL_Value: 'https://gateway.example' };
  });
  await pay.run(ticked());
  expect(navigate).toHaveBeenCalledTimes(result === 'opens nothing' ? 0 : 1);
});

test.each([pay, ...actions.staff])(
  'the button "$t" waits for the check whether the order can still be processed, and sends nothing if it cannot',
  async action => {
    const operations = [
      jest.mocked(request.byName),
      jest.spyOn(request, 'sendLink_Payment_RURA').mockReset(),
      jest.spyOn(request, 'activeService_RURA').mockReset(),
    ];
    toggleTick(ticked());
    mayBePaid(0);
    toggleTick(list.rows.get()[0]!);
    await action.run(ticked());
    for (const operation of operations) expect(operation).not.toHaveBeenCalled();
  },
);

describe('when the check whether an order may be paid is slow', () => {
  let refuse = () => {};
  beforeEach(() => {
    jest.useFakeTimers();
    toggleTick(ticked());
    jest
      .spyOn(request, 'Check_Service_To_Edit_RURA')
      .mockReturnValue(new Promise(resolve => (refuse = () => resolve({ Status: '00', check_value: 0 }))));
    toggleTick(list.rows.get()[0]!);
  });
  afterEach(() => jest.useRealTimers());

  test('paying continues after some seconds, and ignores a later refusal', async () => {
    jest.mocked(request.byName).mockImplementation(async () => {
      refuse();
      return { Status: '00', URL_Value: 'https://gateway.example' };
    });
    const paying = pay.run(ticked());
    await jest.advanceTimersByTimeAsync(6000);
    await paying;
    expect(navigate).toHaveBeenCalledTimes(1);
  });

  test('a late refusal still unticks an order that is not being paid', async () => {
    await jest.advanceTimersByTimeAsync(6000);
    refuse();
    await jest.advanceTimersByTimeAsync(0);
    expect(ticked()).toBeUndefined();
  });
});

test('ticking an order that was paid elsewhere removes it from the cart', async () => {
  toggleTick(ticked());
  mayBePaid(0);
  const old = list.rows.get()[0]!;
  cart({ ...rawOrder, pr_key: 8 });
  toggleTick(old);
  await new Promise(setImmediate);
  expect(list.rows.get().map(({ pr_key }) => pr_key)).toEqual([8]);
});

test('a refused payment reloads the cart, and unticks an order whose price has changed', async () => {
  cart({ ...rawOrder, nguyen_tep: 86000 });
  gateway({ Status: '01', Message: 'Số tiền đã thay đổi' });
  expect(await pay.run(ticked())).toBe('Số tiền đã thay đổi');
  await new Promise(setImmediate);
  expect(list.rows.get()[0]!.nguyen_tep).toBe(86000);
  expect(ticked()).toBeUndefined();
});

test('requests no payment for an order without an amount', async () => {
  currentObj.set(readRow({ ...rawOrder, nguyen_tep: null }));
  expect(await pay.run(ticked())).toBe('Vui lòng thử lại sau');
  expect(request.byName).not.toHaveBeenCalled();
});

test.each(actions.staff.slice(1))('the button "$t" reloads the cart even if its response is lost', async ({ run }) => {
  jest.spyOn(request, 'activeService_RURA').mockRejectedValue(new Error('Network Error'));
  const asked = cart();
  await expect(run(ticked())).rejects.toThrow('Network Error');
  expect(asked).toHaveBeenCalledTimes(1);
});
