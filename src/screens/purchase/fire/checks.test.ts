import { faultWithOthers, firstFault } from '../../../forms/rules';
import type { UserInfo } from '../../../stores/userStore';
import { fireChecks } from './checks';
import { fire } from './fire';

test.each([
  ['accept a start today', '29/12/2026', false, true],
  ['reject a start yesterday', '28/12/2026', false, false],
  ['accept a start a month ago from staff', '29/11/2026', true, true],
  ['reject last January even from staff', '05/01/2026', true, false],
])('when the form is filled in and again when the order is sent, the checks %s', (_, ngayDauBH, isManager, isValid) => {
  jest.useFakeTimers({ now: new Date(2026, 11, 29, 23, 30) });
  const draft = { order: { ngayDauBH }, user: {} as UserInfo, isManager };
  const faults = faultWithOthers(fireChecks, draft)!.others!;
  expect(faults.some(({ field }) => field === 'ngayDauBH')).toBe(!isValid);
  expect(firstFault(fire.checksRepeatedOnSending, draft)?.field).toBe(isValid ? undefined : 'ngayDauBH');
  jest.useRealTimers();
});
