import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../../stores/api';
import { recordValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { useFollowers } from './useFollowers';

const staff = true;
const stored = { ownerName: 'Minh Amh', ownerNameThamGia: 'Minh Amh' };
test.each<[string, boolean, Partial<VehicleOrder>[], Partial<VehicleOrder>]>([
  ['to the owner', !staff, [{ ownerNameThamGia: 'A' }, { ownerNameThamGia: 'An' }], { ownerName: 'An' }],
  [
    'not to an owner who was read from a paper',
    !staff,
    [{ ownerName: 'MAI' }, { ownerNameThamGia: 'An' }],
    { ownerName: 'MAI' },
  ],
  ['to the buyer, whom staff never see', staff, [stored, { ownerName: 'Minh Anh' }], { ownerNameThamGia: 'Minh Anh' }],
  [
    'not to a buyer who isn’t the owner',
    staff,
    [{ ...stored, ownerNameThamGia: 'Mai' }, { ownerName: 'An' }],
    { ownerNameThamGia: 'Mai' },
  ],
  ['to the number of people covered', !staff, [{ sitNumber: '1' }, { sitNumber: '16' }], { so_nguoi_TG: '16' }],
  [
    'not to a number of people that was typed',
    !staff,
    [{ sitNumber: '5' }, { so_nguoi_TG: '2' }, { sitNumber: '7' }],
    { so_nguoi_TG: '2' },
  ],
])('what is typed is copied %s', async (_, isManager, steps, outcome) => {
  api.isManager.set(isManager);
  const order = recordValue<VehicleOrder>();
  await renderHook(() => useFollowers(order));
  for (const typed of steps) await act(async () => order.merge(typed));
  expect(order.get()).toMatchObject(outcome);
});
