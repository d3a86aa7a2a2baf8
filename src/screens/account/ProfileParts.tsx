import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '../../components/BaseText';
import { Icon } from '../../components/Icon';
import { colors, radius, shadows, space } from '../../components/theme';
import { Touch } from '../../components/Touch';
import type { IconName } from '../../data/icons';
import { type TextKey, useT } from '../../i18n/language';

/** The icon for a person, with the name below it if there is one. */
export const PersonBadge = ({ name }: { name?: string }) => (
  <View style={styles.person}>
    <View style={styles.face}>
      <Icon name="person" size={40} />
    </View>
    {name !== undefined && <BaseText txt={name} type="h3" color={colors.blue} textAlign="center" style={styles.name} />}
  </View>
);

/** A label on the left, its switch or value on the right, a hairline below. */
export const SettingRow = ({ t, label, children }: { t?: TextKey; label?: string; children: ReactNode }) => (
  <View style={styles.row}>
    <BaseText t={t} txt={label} type="body" />
    {children}
  </View>
);

export function Switch({ t, value, onChange }: { t: TextKey; value: boolean; onChange: (value: boolean) => void }) {
  const translate = useT();
  return (
    <Touch
      role="switch"
      aria-checked={value}
      aria-label={translate(t)}
      onPress={() => onChange(!value)}
      style={[styles.track, value && styles.on]}
    >
      <View style={styles.knob} />
    </Touch>
  );
}

export const IconLink = ({
  t,
  icon,
  danger,
  onPress,
}: {
  t: TextKey;
  icon: IconName;
  danger?: boolean;
  onPress: () => void;
}) => {
  const color = danger ? colors.red : colors.blue;
  return (
    <Touch style={styles.link} onPress={onPress}>
      <Icon name={icon} size={18} color={color} />
      <BaseText t={t} type="field" bold color={color} />
    </Touch>
  );
};

const styles = StyleSheet.create({
  person: { alignItems: 'center', gap: space.tight },
  face: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: colors.iceBlue,
  },
  name: { maxWidth: '100%' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: colors.hairline,
  },
  track: { width: 50, height: 30, padding: 3, borderRadius: radius.round, backgroundColor: colors.hintGrey },
  on: { alignItems: 'flex-end', backgroundColor: colors.green },
  knob: { width: 24, height: 24, borderRadius: radius.round, backgroundColor: colors.white, boxShadow: shadows.button },
  link: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 5 },
});
