import { StyleSheet, View } from 'react-native';
import { ButtonBase } from './ButtonBase';
import { ofWidth } from './metrics';
import { QrCode } from './QrCode';
import { Sheet } from './Sheet';
import { space } from './theme';

const side = ofWidth(0.528);

/** If `code` is empty, the sheet only has its close button. */
export const QrSheet = ({ code, onClose }: { code: string; onClose: () => void }) => (
  <Sheet
    accessibleName="QR"
    lightBackdrop
    onClose={onClose}
    footer={<ButtonBase type="primary" t="close" onPress={onClose} />}
  >
    <View style={styles.card}>
      <QrCode code={code} side={side} />
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  card: { height: side, margin: space.section, alignItems: 'center', justifyContent: 'center' },
});
