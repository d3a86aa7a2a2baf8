import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../../stores/api';
import { observableRecord } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { useLinkedFields } from './useLinkedFields';

const staff = true;
const stored = { ownerName: 'Minh Amh', ownerNameThamGia: 'Minh Amh' };
test.each<[string, boolean, Partial<VehicleOrder>[], Partial<VehicleOrder>]>([
  [
    'name of the buyer is copied to the owner',
    !staff,
    [{ ownerNameThamGia: 'A' }, { ownerNameThamGia: 'An' }],
    { ownerName: 'An' },
  ],
  [
    'name of the buyer does not replace an owner who was read from a document',
    !staff,
    [{ ownerName: 'MAI' }, { ownerNameThamGia: 'An' }],
    { ownerName: 'MAI' },
  ],
  [
    'name of the owner is copied to the buyer in an order by staff',
    staff,
    [stored, { ownerName: 'Minh Anh' }],
    { ownerNameThamGia: 'Minh Anh' },
  ],
  [
    'name of the owner does not replace a different buyer in an order by staff',
    staff,
    [{ ...stored, ownerNameThamGia: 'Mai' }, { ownerName: 'An' }],
    { ownerNameThamGia: 'Mai' },
  ],
  [
    'number of seats is copied to the number of insured people',
    !staff,
    [{ sitNumber: '1' }, { sitNumber: '16' }],
    { so_nguoi_TG: '16' },
  ],
  [
    'number of seats does not replace a typed number of insured people',
    !staff,
    [{ sitNumber: '5' }, { so_nguoi_TG: '2' }, { sitNumber: '7' }],
    { so_nguoi_TG: '2' },
  ],
])('the typed %s', async (_, isManager, steps, outcome) => {
  api.isManager.set(isManager);
  const order = observableRecord<VehicleOrder>();
  await renderHook(() => useLinkedFields(order));
  for (const typed of steps) await act(async () => order.merge(typed));
  expect(order.get()).toMatchObject(outcome);
});
