import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceGroup } from './Choices';
import { space } from './theme';

/** The fields that a tick brings: below its words, not below its box. */
export const UnderTick = ({ children }: { children: ReactNode }) => (
  <View style={styles.under}>
    <ChoiceGroup value={undefined}>{children}</ChoiceGroup>
  </View>
);

const styles = StyleSheet.create({ under: { marginLeft: 24 + space.row, marginBottom: space.tight } });
