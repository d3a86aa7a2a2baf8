import { StyleSheet, View } from 'react-native';
import { type KeyValue, Rows } from './Rows';
import { colors, radius, space } from './theme';

/** What a form knows already: to be checked, not to be filled in. */
export const KnownRows = ({ rows }: { rows: readonly (KeyValue | false)[] }) => (
  <View style={styles.known}>
    <Rows colon rows={rows} />
  </View>
);

const styles = StyleSheet.create({
  known: {
    marginTop: space.tight,
    paddingHorizontal: space.row,
    borderRadius: radius.card,
    backgroundColor: colors.table,
  },
});
