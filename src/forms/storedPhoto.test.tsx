import { act, render, renderHook, screen, userEvent } from '@testing-library/react-native';
import { Overlays } from '../components/Overlays';
import { langStore } from '../i18n/language';
import { OrderPhoto } from '../screens/purchase/shared/OrderPhoto';
import { userStore } from '../stores/userStore';
import { observableRecord } from '../utils/observable';
import { useStoredPhoto } from './storedPhoto';

const order = observableRecord<{ attachedPhoto: string }>();

test.each([
  ['a refusal', { Status: '01', Message: 'Không tìm thấy tệp.' }, 'Không tìm thấy tệp.'],
  ['"no data"', { Status: '-503' }, 'Không tồn tại dữ liệu'],
])('an order whose photo the service has lost can be stored again without it, after %s', async (_, reply, message) => {
  const answer = { status: 200, text: async () => JSON.stringify(reply) };
  globalThis.fetch = (async () => answer) as unknown as typeof fetch;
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
  await screen.findByText(message);
  await user.press(screen.getByText('OK'));
  await expect(isThere).resolves.toBe(false);
  await user.press(await screen.findByRole('button', { name: 'Xoá' }));
  expect(order.get().attachedPhoto).toBe('');
  await expect(photoIsThere()).resolves.toBe(true);
});
