import { act, renderHook } from '@testing-library/react-native';
import { recordValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { useFollowers } from './useFollowers';

test.each<[string, Partial<VehicleOrder>[], Partial<VehicleOrder>]>([
  ['the owner', [{ ownerNameThamGia: 'A' }, { ownerNameThamGia: 'An' }], { ownerName: 'An' }],
  ['not one who was read from a paper', [{ ownerName: 'MAI' }, { ownerNameThamGia: 'An' }], { ownerName: 'MAI' }],
  ['everybody in the car', [{ sitNumber: '1' }, { sitNumber: '16' }], { so_nguoi_TG: '16' }],
  ['as many as were typed', [{ sitNumber: '5' }, { so_nguoi_TG: '2' }, { sitNumber: '7' }], { so_nguoi_TG: '2' }],
])('what is typed goes on to %s', async (_, steps, outcome) => {
  const order = recordValue<VehicleOrder>();
  await renderHook(() => useFollowers(order));
  for (const typed of steps) await act(async () => order.merge(typed));
  expect(order.get()).toMatchObject(outcome);
});
