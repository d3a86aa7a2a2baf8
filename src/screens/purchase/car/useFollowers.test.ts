import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../../stores/api';
import { recordValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { useFollowers } from './useFollowers';

const staff = true;
const stored = { ownerName: 'Minh Amh', ownerNameThamGia: 'Minh Amh' };
test.each<[string, boolean, Partial<VehicleOrder>[], Partial<VehicleOrder>]>([
  ['the owner', !staff, [{ ownerNameThamGia: 'A' }, { ownerNameThamGia: 'An' }], { ownerName: 'An' }],
  [
    'not one who was read from a paper',
    !staff,
    [{ ownerName: 'MAI' }, { ownerNameThamGia: 'An' }],
    { ownerName: 'MAI' },
  ],
  ['the buyer, whom staff never see', staff, [stored, { ownerName: 'Minh Anh' }], { ownerNameThamGia: 'Minh Anh' }],
  [
    'not a buyer of his own',
    staff,
    [{ ...stored, ownerNameThamGia: 'Mai' }, { ownerName: 'An' }],
    { ownerNameThamGia: 'Mai' },
  ],
  ['everybody in the car', !staff, [{ sitNumber: '1' }, { sitNumber: '16' }], { so_nguoi_TG: '16' }],
  [
    'as many as were typed',
    !staff,
    [{ sitNumber: '5' }, { so_nguoi_TG: '2' }, { sitNumber: '7' }],
    { so_nguoi_TG: '2' },
  ],
])('what is typed goes on to %s', async (_, isManager, steps, outcome) => {
  api.isManager.set(isManager);
  const order = recordValue<VehicleOrder>();
  await renderHook(() => useFollowers(order));
  for (const typed of steps) await act(async () => order.merge(typed));
  expect(order.get()).toMatchObject(outcome);
});
