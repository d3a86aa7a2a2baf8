import type { TextKey } from '../i18n/language';
import { BaseText } from './BaseText';
import { ButtonBase } from './ButtonBase';
import { Sheet } from './Sheet';
import { colors, space } from './theme';

type Look = 'article' | 'section' | 'words';

const blocks: [TextKey, Look][] = [
  ['polycyTQ', 'article'],
  ['polycyGiaiThichTuNgu', 'section'],
  ['polycy', 'words'],
  ['polycy2MucDich', 'section'],
  ['polycy2MucDich2', 'words'],
  ['polycy2SDBS', 'section'],
  ['polycy2', 'words'],
  ['polycy2Dieu2', 'article'],
  ['polycy3', 'words'],
  ['polycy3Dieu3', 'article'],
  ['polycy3Dieu31', 'section'],
  ['polycy3Dieu311', 'words'],
  ['polycy4', 'words'],
  ['polycy4title', 'section'],
  ['polycy4content', 'words'],
  ['polycy5', 'words'],
  ['polycy5title', 'article'],
  ['polycy51title', 'section'],
  ['polycy5Content', 'words'],
  ['polycy52Title', 'section'],
  ['polycy52Content', 'words'],
  ['polycy6', 'words'],
  ['polycy65', 'article'],
  ['polycy65Content', 'words'],
  ['polycy66Title', 'article'],
  ['polycy66TContent', 'words'],
  ['polycy7', 'words'],
  ['polycy7Title', 'article'],
  ['polycy7Content', 'words'],
  ['polycy78Title', 'article'],
  ['polycy78Content', 'words'],
];

export const TermsSheet = ({ onClose }: { onClose: () => void }) => (
  <Sheet
    t="policyDescription"
    full
    logo
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    {blocks.map(([key, look]) => (
      <BaseText
        key={key}
        t={key}
        role={look === 'words' ? undefined : 'heading'}
        type={look === 'article' ? 'section' : 'body'}
        color={look === 'words' ? colors.black : colors.blue}
        style={{ marginTop: look === 'article' ? space.row : 0 }}
      />
    ))}
  </Sheet>
);
