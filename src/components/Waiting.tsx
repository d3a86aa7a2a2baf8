import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '../i18n/language';
import { colors } from './theme';

/** Fills its place until there is something to show. */
export function Waiting() {
  const t = useT();
  return (
    <View accessible role="progressbar" aria-label={t('loadingInfoForData')} style={styles.place}>
      <ActivityIndicator aria-hidden size="large" color={colors.blue} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.paper },
});
