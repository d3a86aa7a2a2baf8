import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceGroup } from './Choices';
import { space } from './theme';

/** Indents what belongs to the box or entry above, usually the fields that a ticked box reveals. */
export const UnderTick = ({ children }: { children: ReactNode }) => (
  <View style={styles.under}>
    <ChoiceGroup value={undefined}>{children}</ChoiceGroup>
  </View>
);

const styles = StyleSheet.create({ under: { marginLeft: 24 + space.row, marginBottom: space.tight } });
