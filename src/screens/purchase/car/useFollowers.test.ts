import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../../stores/api';
import { recordValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { useFollowers } from './useFollowers';

const staff = true;
const stored = { ownerName: 'Minh Amh', ownerNameThamGia: 'Minh Amh' };
test.each<[string, boolean, Partial<VehicleOrder>[], Partial<VehicleOrder>]>([
  ['is copied to the owner', !staff, [{ ownerNameThamGia: 'A' }, { ownerNameThamGia: 'An' }], { ownerName: 'An' }],
  [
    'does not replace an owner who was read from a document',
    !staff,
    [{ ownerName: 'MAI' }, { ownerNameThamGia: 'An' }],
    { ownerName: 'MAI' },
  ],
  [
    'is copied to the buyer, whom staff never see',
    staff,
    [stored, { ownerName: 'Minh Anh' }],
    { ownerNameThamGia: 'Minh Anh' },
  ],
  [
    'does not replace a buyer who isn’t the owner',
    staff,
    [{ ...stored, ownerNameThamGia: 'Mai' }, { ownerName: 'An' }],
    { ownerNameThamGia: 'Mai' },
  ],
  [
    'for the seats is copied to the number of insured people',
    !staff,
    [{ sitNumber: '1' }, { sitNumber: '16' }],
    { so_nguoi_TG: '16' },
  ],
  [
    'for the seats does not replace a typed number of insured people',
    !staff,
    [{ sitNumber: '5' }, { so_nguoi_TG: '2' }, { sitNumber: '7' }],
    { so_nguoi_TG: '2' },
  ],
])('a typed value %s', async (_, isManager, steps, outcome) => {
  api.isManager.set(isManager);
  const order = recordValue<VehicleOrder>();
  await renderHook(() => useFollowers(order));
  for (const typed of steps) await act(async () => order.merge(typed));
  expect(order.get()).toMatchObject(outcome);
});
