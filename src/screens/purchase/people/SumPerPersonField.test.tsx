import { render, screen } from '@testing-library/react-native';
import { langStore } from '../../../i18n/language';
import { observableRecord } from '../../../utils/observable';
import { SumPerPersonField } from './SumPerPersonField';

test('a stored sum that is no longer on offer is formatted like the others', async () => {
  langStore.lang.set('vi');
  const order = observableRecord<{ sotien_bh: string }>();
  order.set({ sotien_bh: '25000000' });
  await render(<SumPerPersonField of={order} t="so_tienbaohiem" sumsInMillions={[20, 30]} />);
  expect(screen.getByText('25 triệu đồng/người')).toBeOnTheScreen();
});
