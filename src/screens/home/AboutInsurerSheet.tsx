import { StyleSheet, View } from 'react-native';
import { Artwork } from '../../components/Artwork';
import { BaseText, Run } from '../../components/BaseText';
import { ButtonBase } from '../../components/ButtonBase';
import { ofWidth } from '../../components/metrics';
import { Sheet } from '../../components/Sheet';
import { space } from '../../components/theme';
import { useT } from '../../i18n/language';

const facts = [
  ['KTAIntroTab1', 'KTAIntroTab1_1'],
  ['KTAIntroTab2', 'KTAIntroTab2_1'],
  ['KTAIntroTab3', 'KTAIntroTab3_1'],
  ['KTAIntroTab4', 'KTAIntroTab4_1'],
  ['KTAIntroTab5', 'KTAIntroTab5_1'],
  ['KTAIntroTab6', 'KTAIntroTab6_1'],
  ['KTAIntroTab7', 'KTAIntroTab7_1'],
] as const;

export function AboutInsurerSheet({ onClose }: { onClose: () => void }) {
  const t = useT();
  return (
    <Sheet
      t="KTAIntro"
      lightBackdrop
      onClose={onClose}
      footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
    >
      <View style={styles.text}>
        <Artwork name="logo" width={ofWidth(0.3)} />
        <BaseText t="KTADayDuTab" type="body" />
        <BaseText t="KTAGiaoDichTab" type="body" />
        {facts.map(([label, value]) => (
          <BaseText key={label} type="body">
            <Run t={label} bold />
            <Run txt={` ${t(value)}`} />
          </BaseText>
        ))}
        <BaseText txt={t('KTAIntroDesc1').replaceAll('\t\t', ' ')} type="body" />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ text: { gap: space.tight } });
