import { BaseText, Run } from '../../components/BaseText';
import { ButtonBase } from '../../components/ButtonBase';
import { Drawing } from '../../components/Drawing';
import { share } from '../../components/metrics';
import { Sheet } from '../../components/Sheet';
import type { TextKey } from '../../i18n/language';

const facts: [TextKey, TextKey?][] = [
  ['KTADayDuTab'],
  ['KTAGiaoDichTab'],
  ['KTAIntroTab1', 'KTAIntroTab1_1'],
  ['KTAIntroTab2', 'KTAIntroTab2_1'],
  ['KTAIntroTab3', 'KTAIntroTab3_1'],
  ['KTAIntroTab4', 'KTAIntroTab4_1'],
  ['KTAIntroTab5', 'KTAIntroTab5_1'],
  ['KTAIntroTab6', 'KTAIntroTab6_1'],
  ['KTAIntroTab7', 'KTAIntroTab7_1'],
  ['KTAIntroDesc1'],
];

/** Who the insurer is. */
export const AboutSheet = ({ onClose }: { onClose: () => void }) => (
  <Sheet t="KTAIntro" light onClose={onClose} footer={<ButtonBase type="primary" t="close" onPress={onClose} />}>
    <Drawing name="logo" width={share(0.3)} />
    {facts.map(([t, value]) => (
      <BaseText key={t} t={t} type="body" bold={value !== undefined}>
        {value && ' '}
        {value && <Run t={value} style={{ fontWeight: '500' }} />}
      </BaseText>
    ))}
  </Sheet>
);
