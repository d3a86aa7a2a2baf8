import { render, screen } from '@testing-library/react-native';
import { HealthCardSheet } from './HealthCardSheet';

test('a health card without days of its own shows its contract’s period, and no day of issue', async () => {
  const unknown = '01/01/1900';
  const contract = { ma_sp: '010706', ma_ctu: 'CNG1', ngay_dau_bh: '01/03/2026', ngay_cuoi_bh: '28/02/2027' };
  const reply = {
    DataService: { ...contract, ngay_cap_bh: unknown },
    DataAttach: [{ ngay_dau: unknown, ngay_cuoi: unknown }],
  };
  await render(<HealthCardSheet reply={reply} papers={[]} />);
  screen.getByText('01/03/2026 - 28/02/2027');
  expect(screen.queryByText('Issue date')).toBeNull();
});
