import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { report } from '../platform/crash';
import { ButtonBase } from './ButtonBase';
import { Drawing } from './Drawing';
import { share } from './metrics';
import { Sheet } from './Sheet';
import { colors, space } from './theme';

const side = share(0.528);

/** Without a code, or with one that is too long to draw, the sheet stays empty. */
export const QrSheet = ({ code, onClose }: { code: string; onClose: () => void }) => (
  <Sheet label="QR" light onClose={onClose} footer={<ButtonBase type="primary" t="close" onPress={onClose} />}>
    <View style={styles.card}>
      {code !== '' && (
        <>
          <QRCode value={code} size={side} ecl="Q" onError={report} />
          <View style={styles.mark}>
            <Drawing name="mark" width={side / 6} />
          </View>
        </>
      )}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  card: { height: side, margin: space.section, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', padding: 2, backgroundColor: colors.paper },
});
