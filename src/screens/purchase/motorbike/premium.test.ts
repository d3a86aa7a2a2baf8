import type { VehicleOrder } from '../vehicle/record';
import { fromStoredMotorbike } from './order';
import { motorbikeTotal, premium } from './premium';

const vehicle: Partial<VehicleOrder> = {
  loai_xe: '1002',
  ngayDauBH: '29/02/2028',
  incurrenceTimeVal: '1',
  join_insurrance: true,
  so_nguoi_TG: '2',
  muc_trach_nhiem: '10000000',
};

test('each premium is requested only if the form has enough data for it', () => {
  const period = { ngay_dau: '29/02/2028', ngay_cuoi: '28/02/2029' };
  const liability = { ...period, loai_xe: '1002', mien_thue: false };
  expect(premium.inputs({ ...vehicle, incurrenceTimeVal: '' })).toBeUndefined();
  expect(premium.inputs({ ...vehicle, muc_trach_nhiem: 'khac', so_tien_khac: '1.500.000' })).toEqual({
    liability,
    accident: { ...period, sotien_bh: 1500000, soluong_nguoi_tg: '2', tyle_tangphi: '0' },
  });
  expect(premium.inputs({ ...vehicle, muc_trach_nhiem: 'khac' })).toEqual({ liability });
  expect(premium.inputs({ ...vehicle, join_insurrance: false })).toEqual({ liability });
});

test('a stored order costs the total that the service returns, or else the sum of its premiums', () => {
  const stored = { thamgia_laiphu: true, phi_bh: 66000, tongphi_laiphu: 20000 };
  expect(motorbikeTotal(fromStoredMotorbike({ ...stored, tong_phi_bh: '90000.00' }))).toBe(90000);
  expect(motorbikeTotal(fromStoredMotorbike(stored))).toBe(86000);
});
