import { render, screen, userEvent } from '@testing-library/react-native';
import { langStore } from '../../../i18n/language';
import { HealthKinds } from './HealthKinds';
import { declaration } from './record';

test('the state’s support stays when the selected kind is pressed again, since it isn’t recalculated', async () => {
  langStore.lang.set('vi');
  declaration.set({ ma_ctu: 'BHYTHCN', TL_NSNN_HT: '70', so_tien_NSNN_HT: '884.520' });
  await render(<HealthKinds />);
  await userEvent.setup().press(screen.getByRole('radio', { name: 'BHYT hộ cận nghèo' }));
  expect(declaration.get().so_tien_NSNN_HT).toBe('884.520');
});
