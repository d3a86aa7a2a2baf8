import { langStore } from '../i18n/language';
import { excludedBy, toFormFlags, kindLine, toOrderFlags } from './vehicleKinds';

test.each([
  ['its kind and special use', 1, { XePickUp: true }, 'Xe không kinh doanh vận tải : Xe bán tải (pickup)'],
  ['only its kind if the special use belongs to another kind', 1, { Xetaxi: true }, 'Xe không kinh doanh vận tải '],
  ['all its special uses', 2, { Xetaxi: true, XeBus: true }, 'Xe kinh doanh vận tải: Xe taxi, Xe bus'],
  ['the special use of a goods vehicle', 3, { XeDauKeo: true }, 'Xe chở hàng: Xe đầu kéo rơ-moóc'],
  ['nothing if its kind is unknown', 4, { XeDauKeo: true }, ''],
])('the line about a car shows %s', (_, kind, flags, line) => {
  expect(kindLine(kind, flags, langStore.translate)).toBe(line);
});

test('in an order, only flags of the chosen kind of car are true', () => {
  const form = { pickupTruck: true, pickupTruckVT: true, taxi: true };
  const order = toOrderFlags(2, form);
  expect(Object.keys(order)).toHaveLength(10);
  expect(Object.entries(order).filter(([, on]) => on)).toEqual([
    ['XePickUp', true],
    ['Xetaxi', true],
  ]);
  expect(toFormFlags(2, order)).toMatchObject({ pickupTruck: false, pickupTruckVT: true, taxi: true, van: false });
  expect(toOrderFlags(1, form)).toMatchObject({ XePickUp: true, Xetaxi: false });
});

test('choosing a special use unticks the uses that it excludes', () => {
  expect(excludedBy('carForPractice')).toEqual({ moneyTruck: false });
  expect(excludedBy('ambulance')).toEqual({ taxi: false, pickupTruckVT: false, bus: false, vanVT: false });
});
