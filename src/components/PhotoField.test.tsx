import { render, screen, userEvent, waitFor } from '@testing-library/react-native';
import * as ImagePicker from 'expo-image-picker';
import { Pressable } from 'react-native';
import type { CameraProps } from './Camera';
import { OverlayHost } from './Overlays';
import { PhotoField } from './PhotoField';

const photo = { base64: 'picture', width: 800, height: 600 };
const mockCamera = ({ onPhoto, onClose }: CameraProps) => (
  <Pressable aria-label="shutter" onPress={() => void onPhoto(photo).then(onClose)} />
);
jest.mock('./Camera', () => ({ Camera: (props: CameraProps) => mockCamera(props) }));

test('phones take photos with the in-app camera, not with another app', async () => {
  const launched = jest.spyOn(ImagePicker, 'launchCameraAsync');
  const picked = jest.fn();
  await render(
    <>
      <PhotoField onPick={picked} />
      <OverlayHost />
    </>,
  );
  const user = userEvent.setup();
  await user.press(screen.getByText('Chụp ảnh hoặc chọn ảnh'));
  await user.press(screen.getByText('Chụp ảnh'));
  await user.press(await screen.findByLabelText('shutter'));
  await waitFor(() => expect(picked).toHaveBeenCalledWith(photo, undefined));
  expect(launched).not.toHaveBeenCalled();
});
