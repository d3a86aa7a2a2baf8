import { act, render, screen, userEvent } from '@testing-library/react-native';
import { langStore } from '../../../i18n/language';
import { type Picked, pickPhotos } from '../../../platform/photo';
import { observableRecord } from '../../../utils/observable';
import { OrderPhoto } from './OrderPhoto';

jest.mock('../../../platform/photo', () => ({ pickPhotos: jest.fn() }));
const picked: Picked = { kind: 'photos', photos: [{ base64: 'AAAA', width: 4, height: 3 }] };

test.each([
  ['is added to the order', false, 'data:image/jpeg;base64,AAAA'],
  ['that is ready only after the form was left is discarded', true, undefined],
])('a photo %s', async (_, isLeft, kept) => {
  langStore.lang.set('vi');
  const order = observableRecord<{ attachedPhoto: string }>();
  let give = (_photos: Picked) => {};
  jest.mocked(pickPhotos).mockReturnValue(new Promise(resolve => (give = resolve)));
  const form = await render(<OrderPhoto of={order} />);
  const user = userEvent.setup();
  await user.press(screen.getByText('Chụp ảnh hoặc chọn ảnh'));
  await user.press(screen.getByText('Thư viện ảnh'));
  if (isLeft) await form.unmount();
  await act(async () => give(picked));
  expect(order.get().attachedPhoto).toBe(kept);
});
