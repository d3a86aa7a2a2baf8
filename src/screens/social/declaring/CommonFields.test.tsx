import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { request } from '../../../api/request';
import { LocalSupportFields } from './CommonFields';
import { health, social } from './insurances';
import { declaration } from './record';

test.each([
  ['social', social, { ma_ctu: 'BHXH', muc_tien_dong: '1.500.000' }],
  ['health', health, { ma_ctu: 'BHYTHGD' }],
])('local support for %s insurance is updated when its rate changes', async (_what, { useContribution }, about) => {
  jest.useFakeTimers();
  jest.spyOn(request, 'quietly').mockImplementation(async (_, asked) => {
    const { TL_NSDP_HT } = asked as { TL_NSDP_HT: string };
    const so_tien_NSDP_HT = Number(TL_NSDP_HT) * 1000;
    return { Status: 1, Muc_tien_dong_bhyt: 9, tong_tien_NTG_dong: 9, so_tien_NSDP_HT } as never;
  });
  declaration.set({ ...about, so_thang: '6' });
  function Form() {
    useContribution(true);
    return <LocalSupportFields />;
  }
  await render(<Form />);
  for (const typed of ['5', '7', '7%']) {
    await fireEvent.changeText(screen.getByLabelText('Tỷ lệ NSĐP hỗ trợ'), typed);
    await act(async () => jest.advanceTimersByTimeAsync(1000));
    expect(declaration.get().so_tien_NSDP_HT).toBe(`${parseInt(typed)}.000`);
  }
});
