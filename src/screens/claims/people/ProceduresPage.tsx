import { StyleSheet, View } from 'react-native';
import { BaseText } from '../../../components/BaseText';
import { MenuRow } from '../../../components/MenuRow';
import { Page } from '../../../components/Page';
import { colors, space } from '../../../components/theme';
import { Reminder, SectionTitle } from '../../../components/Titles';
import { openWebPage } from '../../../platform/links';
import { hosts } from '../../../platform/settings';
import { CLAIM_FORMS } from './options';

/** Says where the documents that a claim needs are listed, and offers forms to download. */
export const ProceduresPage = () => (
  <Page t="huong_dan_thu_tuc_bt" greyBackground>
    <BaseText
      role="heading"
      aria-level={2}
      t="huong_dan_ttuc_kb"
      type="section"
      color={colors.blue}
      textAlign="center"
    />
    <Reminder t="luu_y_thu_tuc_bt" />
    <SectionTitle t="tai_bieu_mau" icon="about" />
    <View style={styles.forms}>
      {CLAIM_FORMS.map(({ t, path }) => (
        <MenuRow key={t} t={t} icon="download" iconAfter onPress={() => void openWebPage(hosts.issuance + path)} />
      ))}
    </View>
  </Page>
);

const styles = StyleSheet.create({ forms: { marginTop: space.row } });
