import { ButtonBase } from './ButtonBase';
import { Pdf } from './Pdf';
import { Sheet } from './Sheet';

export const PdfSheet = ({ url, onClose }: { url: string; onClose: () => void }) => (
  <Sheet
    accessibleName="PDF"
    full
    undismissable
    lightBackdrop
    scrolls={false}
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    <Pdf url={/^(https?:\/\/|data:application\/pdf;base64,)/i.test(url) ? url : undefined} />
  </Sheet>
);
