import { langStore } from '../../../i18n/language';
import { confirmation, details } from './summary';

beforeAll(() => langStore.lang.set('vi'));

test.each([
  ['BHYTNTH', 'BHYT nhà tu hành', 'BHYT nhà tu hành'],
  ['BHYTHCN', 'BHYT hộ cận nghèo', 'Bảo hiểm y tế hộ cận nghèo'],
])('health insurance of kind %s is called "%s" before saving, and "%s" afterwards', (ma_ctu, before, after) => {
  const [customer] = confirmation({ ma_ctu, Da_co_so: true });
  expect(customer?.rows).toEqual(
    expect.arrayContaining([
      { label: 'Loại bảo hiểm y tế', value: before },
      { label: 'Đã có thẻ', value: 'Có' },
      { label: 'Đã có sổ', value: 'Có' },
    ]),
  );
  expect(details({ ma_ctu })[0]?.rows[0]).toEqual({ label: 'Loại bảo hiểm y tế', value: after });
});
