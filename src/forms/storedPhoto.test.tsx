import { act, render, renderHook, screen, userEvent } from '@testing-library/react-native';
import { Overlays } from '../components/Overlays';
import { langStore } from '../i18n/language';
import { OrderPhoto } from '../screens/purchase/shared/OrderPhoto';
import { userStore } from '../stores/userStore';
import { observableRecord } from '../utils/observable';
import { useStoredPhoto } from './storedPhoto';

globalThis.fetch = (async () => ({
  status: 200,
  text: async () => JSON.stringify({ Status: '01', Message: 'Không tìm thấy tệp.' }),
})) as unknown as typeof fetch;

const order = observableRecord<{ attachedPhoto: string }>();

test('an order whose photo the service has lost can be stored again once the user removes the photo', async () => {
  langStore.lang.set('vi');
  userStore.signIn({ ma_user: 'BINH', Token: 'tk' });
  order.set({ attachedPhoto: '/GYC/1001.jpg' });
  const { result } = await renderHook(() => useStoredPhoto(order, 'attachedPhoto'));
  const photoIsThere = result.current;
  await render(
    <>
      <OrderPhoto of={order} />
      <Overlays />
    </>,
  );
  const user = userEvent.setup();
  let isThere: Promise<boolean> | undefined;
  await act(async () => void (isThere = photoIsThere()));
  await screen.findByText('Không tìm thấy tệp.');
  await user.press(screen.getByText('OK'));
  await expect(isThere).resolves.toBe(false);
  await user.press(await screen.findByRole('button', { name: 'Xoá' }));
  expect(order.get().attachedPhoto).toBe('');
  await expect(photoIsThere()).resolves.toBe(true);
});
