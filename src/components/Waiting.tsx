import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from './theme';

/** Fills its place until there is something to show. */
export const Waiting = () => (
  <View style={styles.place}>
    <ActivityIndicator aria-hidden size="large" color={colors.blue} />
  </View>
);

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.paper },
});
