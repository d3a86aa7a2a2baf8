import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../data/icons';
import { type TextKey, useT } from '../../i18n/language';
import { BaseText } from '../../components/BaseText';
import { Icon } from '../../components/Icon';
import { LanguageButton } from '../../components/LanguageButton';
import { share } from '../../components/metrics';
import { colors, radius, shadows, space } from '../../components/theme';
import { Touch } from '../../components/Touch';

interface HomeHeaderProps {
  name: string;
  /** Referral code; without one there is nothing to copy. */
  code: string;
  hotline: string;
  /** Open under the name when it is touched. */
  menu: { t: TextKey; icon: IconName; onPress: () => void }[];
  onCopy: () => void;
  onCall: () => void;
}

export function HomeHeader({ name, code, hotline, menu, onCopy, onCall }: HomeHeaderProps) {
  const t = useT();
  const [open, setOpen] = useState(false);
  return (
    <>
      <View style={styles.row}>
        <Touch style={styles.person} aria-expanded={open} onPress={() => setOpen(!open)}>
          <View style={styles.face}>
            <Icon name="person" size={28} />
          </View>
          <BaseText txt={name} type="h3" numberOfLine={2} style={styles.name} />
        </Touch>
        <LanguageButton />
      </View>
      {open && (
        <View style={styles.menu}>
          {menu.map(entry => (
            <Touch key={entry.t} style={styles.entry} onPress={entry.onPress}>
              <Icon name={entry.icon} size={20} />
              <BaseText t={entry.t} type="button" color={colors.blue} />
            </Touch>
          ))}
        </View>
      )}
      <View style={styles.facts}>
        <BaseText t="refCode" type="small" />
        {code !== '' && (
          <View style={styles.code}>
            <BaseText txt={code} type="small" bold color={colors.ink} selectable />
            <Touch style={styles.copy} onPress={onCopy} aria-label={`Copy ${t('refCode')}`}>
              <BaseText txt="Copy" type="small" bold color={colors.blue} />
            </Touch>
          </View>
        )}
        <Touch role="link" style={styles.hotline} onPress={onCall}>
          <Icon name="call" size={16} color={colors.paper} />
          <BaseText txt={`Hotline: ${hotline}`} type="small" />
        </Touch>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.row },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.row },
  face: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: colors.paper,
  },
  name: { flexShrink: 1, minWidth: 0 },
  menu: {
    alignSelf: 'flex-start',
    marginTop: space.tight,
    borderRadius: radius.card,
    backgroundColor: colors.paper,
    boxShadow: shadows.card,
  },
  entry: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.tight, paddingHorizontal: space.side },
  facts: {
    minHeight: 44,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: space.tight,
  },
  code: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 3,
    paddingLeft: 10,
    paddingRight: 4,
    borderRadius: radius.round,
    backgroundColor: colors.paper,
  },
  copy: { paddingHorizontal: space.tight, borderRadius: radius.round, backgroundColor: colors.mistBlue },
  hotline: { flexDirection: 'row', alignItems: 'center', gap: space.hair, marginLeft: 'auto', minHeight: share(0.06) },
});
