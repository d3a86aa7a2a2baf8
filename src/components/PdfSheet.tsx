import { ButtonBase } from './ButtonBase';
import { Pdf } from './Pdf';
import { Sheet } from './Sheet';

export const PdfSheet = ({ address, onClose }: { address: string; onClose: () => void }) => (
  <Sheet
    label="PDF"
    full
    firm
    light
    scrolls={false}
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    <Pdf address={/^(https?:\/\/|data:application\/pdf;base64,)/i.test(address) ? address : undefined} />
  </Sheet>
);
