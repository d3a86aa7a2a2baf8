import { StyleSheet, View } from 'react-native';
import { langStore } from '../i18n/language';
import { useValue } from '../utils/observable';
import { Artwork } from './Artwork';
import { Metrics } from './metrics';
import { shadows } from './theme';
import { Touch } from './Touch';

/** The flag of the current language; a tap switches to the other one. */
export function LanguageButton() {
  const language = useValue(langStore.lang);
  return (
    <Touch
      style={styles.touch}
      aria-label={language === 'vi' ? 'Tiếng Việt' : 'English'}
      onPress={() => langStore.lang.set(language === 'vi' ? 'en' : 'vi')}
    >
      <View style={styles.flag}>
        <Artwork name={`flag-${language}`} width={Math.max(24, Metrics.screenHeight * 0.038)} />
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  touch: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  flag: { borderRadius: 3, overflow: 'hidden', boxShadow: shadows.button },
});
