import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '../i18n/language';
import { colors } from './theme';

/** A spinner that fills its container. */
export function LoadingView() {
  const t = useT();
  return (
    <View accessible role="progressbar" aria-label={t('loadingInfoForData')} style={styles.place}>
      <ActivityIndicator aria-hidden size="large" color={colors.blue} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
});
