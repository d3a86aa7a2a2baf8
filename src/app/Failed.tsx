import { Pressable, StyleSheet, View } from 'react-native';
import { BaseText } from '../components/BaseText';
import { canGoBack, goBack } from '../platform/navigation';

/** Instead of a screen that broke or couldn't be fetched. */
export function Failed({ again }: { again: () => void }) {
  return (
    <View style={styles.middle}>
      <BaseText t="randomError" type="body" textAlign="center" />
      <Pressable role="button" onPress={() => (canGoBack() ? goBack() : again())}>
        <BaseText t={canGoBack() ? 'callback' : 'dongy'} type="button" />
      </Pressable>
    </View>
  );
}
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 32 },
});
