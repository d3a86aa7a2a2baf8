import { render, screen, userEvent } from '@testing-library/react-native';
import { langStore } from '../../../i18n/language';
import { HealthKinds } from './HealthKinds';
import { declaration } from './record';

test('pressing the selected kind of health insurance again keeps the amount of state support', async () => {
  langStore.lang.set('vi');
  declaration.set({ ma_ctu: 'BHYTHCN', TL_NSNN_HT: '70', so_tien_NSNN_HT: '884.520' });
  await render(<HealthKinds />);
  await userEvent.setup().press(screen.getByRole('radio', { name: 'BHYT hộ cận nghèo' }));
  expect(declaration.get().so_tien_NSNN_HT).toBe('884.520');
});
