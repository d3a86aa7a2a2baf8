import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { space } from './theme';

/** Things side by side in equal shares, or in those that `shares` gives. */
export function Row({
  children,
  shares = [],
  style,
}: {
  children: ReactNode;
  shares?: number[];
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[styles.row, style]}>
      {Children.toArray(children).map((child, i) => (
        <View key={i} style={{ flex: shares[i] ?? 1 }}>
          {child}
        </View>
      ))}
    </View>
  );
}
const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.row } });
