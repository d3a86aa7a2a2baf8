import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { request } from '../../../api/request';
import { applyDeductedSupport } from './contribution';
import { HealthFields } from './HealthFields';
import { health } from './insurances';
import { declaration } from './record';
import { registration } from './registration';

test('a contribution and local support that are typed during the calculation stay', async () => {
  jest.useFakeTimers();
  const { promise, resolve } = Promise.withResolvers();
  jest.spyOn(request, 'quietly').mockReturnValue(promise as never);
  declaration.set({ ma_ctu: 'BHYTHGD', so_thang: '12', TL_NSDP_HT: '10' });
  function Form() {
    health.useContribution(true);
    return <HealthFields filing={registration} />;
  }
  await render(<Form />);
  await act(async () => jest.advanceTimersByTimeAsync(1000));
  await fireEvent.changeText(screen.getByLabelText('Số tiền NTG đóng'), '1000000');
  await fireEvent.changeText(screen.getByLabelText('Số tiền NSĐP hỗ trợ'), '200000');
  await act(async () => resolve({ Status: 1, Muc_tien_dong_bhyt: 1_137_240, so_tien_NSDP_HT: 126_360 }));
  await act(async () => applyDeductedSupport());
  expect(declaration.get()).toMatchObject({ Muc_tien_dong_bhyt: '1.000.000', so_tien_NSDP_HT: '200.000' });
});
