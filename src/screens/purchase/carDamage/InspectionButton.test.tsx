import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { InspectionPhoto } from '../../../api/photos';
import { Overlays } from '../../../components/Overlays';
import { langStore } from '../../../i18n/language';
import { userStore } from '../../../stores/userStore';
import { observableRecord } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';
import { InspectionButton } from './InspectionButton';

test('stored photos that arrive after the user left the order are not added to the next order', async () => {
  langStore.lang.set('vi');
  userStore.signIn({ ma_user: '0900000001', Token: 'tk' });
  const reply = { Status: '00', data_gddk: [{ file_size: 'a', hang_muc: '001', pr_key: 7 }] };
  let answer = () => {};
  const asked = jest.fn(
    () =>
      new Promise(resolve => {
        answer = () => resolve({ status: 200, text: async () => JSON.stringify(reply) });
      }),
  );
  globalThis.fetch = asked as unknown as typeof fetch;

  const order = observableRecord<VehicleOrder>();
  order.set({ pr_key: '1001' });
  const { unmount } = await render(<InspectionButton of={order} />);
  await userEvent.setup().press(screen.getByRole('button'));
  expect(asked).toHaveBeenCalled();
  await unmount();
  order.set({});
  await act(async () => answer());
  expect(order.get()).toEqual({});
});

test('if stored photos fail to load, the photo page still opens, and loads them when it is reopened', async () => {
  globalThis.fetch = (async () => {
    throw new Error('Network Error');
  }) as unknown as typeof fetch;
  const user = userEvent.setup();
  const reply = { Status: '00', data_gddk: [{ file_size: 'old', hang_muc: '001', pr_key: 7 }] };
  const asked = jest.fn(async () => ({ status: 200, text: async () => JSON.stringify(reply) }));
  const order = observableRecord<VehicleOrder>();
  const taken = { file_size: 'new', hang_muc: '001', pr_key: 0, is_delete: false } as InspectionPhoto;
  order.set({ pr_key: '1001', photos: [taken] });
  await render(
    <>
      <InspectionButton of={order} />
      <Overlays />
    </>,
  );
  await user.press(screen.getByRole('button'));
  await user.press(await screen.findByText('OK'));
  await user.press(await screen.findByRole('button', { name: 'Quay lại' }));

  globalThis.fetch = asked as unknown as typeof fetch;
  await user.press(await screen.findByRole('button', { name: /^Chụp ảnh giám định/ }));
  await waitFor(() => expect(order.get().photos?.map(({ file_size }) => file_size)).toEqual(['old', 'new']));
});
