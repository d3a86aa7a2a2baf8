import { ButtonBase } from './ButtonBase';
import { Sheet } from './Sheet';
import { Zoom } from './Zoom';

export const PictureSheet = ({ uri, onClose }: { uri: string; onClose: () => void }) => (
  <Sheet
    t="viewimage"
    full
    scrolls={false}
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    <Zoom uri={uri} />
  </Sheet>
);
