import { StyleSheet, View } from 'react-native';
import { BaseText } from '../../../components/BaseText';
import { showError } from '../../../components/feedback';
import { Icon } from '../../../components/Icon';
import { isCrowded, ofWidth } from '../../../components/metrics';
import { MoneyField } from '../../../components/pickers/DigitsField';
import { Pill, TextField } from '../../../components/TextField';
import { space } from '../../../components/theme';
import { TickBox } from '../../../components/TickBox';
import { Hint, SectionTitle } from '../../../components/Titles';
import { UnderTick } from '../../../components/UnderTick';
import { CatalogueField, useCatalogue } from '../../../forms/CatalogueField';
import { langStore } from '../../../i18n/language';
import { modalController } from '../../../platform/modalController';
import { api } from '../../../stores/api';
import { userStore } from '../../../stores/userStore';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import { getTitleByLocale } from '../../../utils/text';
import type { VehicleOrder } from '../vehicle/record';
import { ACCESSORIES, BATTERY, clauseNumber, clausesIn } from './clauses';
import { ClauseSheet } from './ClauseSheet';
import { InspectionButton } from './InspectionButton';

interface PartProps {
  of: ObservableRecord<VehicleOrder>;
}

/** The value of the car, its photos, the additional clauses and the deductible. */
export function DamageCoverSection({ of }: PartProps) {
  const isManager = useValue(api.isManager);
  return (
    <>
      <SectionTitle icon="carDamage" t="select_terms" require />
      {!isManager && <Hint t="luu_y_gddk" />}
      <View style={styles.photos}>
        <InspectionButton of={of} />
      </View>
      {isManager ? (
        <>
          <MoneyField of={of} name="giatrixe" t="trueValueOfCarVCX" onChange={so_tien => of.merge({ so_tien })} />
          <MoneyField of={of} name="so_tien" t="gia_tri_tte" unit="VNĐ" />
        </>
      ) : (
        <MoneyField of={of} name="so_tien" t="trueValueOfCarVCX" onChange={giatrixe => of.merge({ giatrixe })} />
      )}
      <Clauses of={of} />
      <CatalogueField
        of={of}
        value="mkt_val"
        text="mkt_text"
        t="deductible"
        catalogue={() => ({ name: 'DMMKTLUMO', hasEnglishNames: true })}
        search={false}
      />
    </>
  );
}

function Clauses({ of }: PartProps) {
  const language = useValue(langStore.lang);
  const all = useValue(of, order => order.list_dkbs);
  const codes = useValue(of, order => order.list_dkbs_result ?? '');
  const { load } = useCatalogue(
    of,
    () => ({
      name: 'DKBSAUTO',
      hasEnglishNames: true,
      user: api.isManager.get() ? userStore.userInfo.get().ma_user : '',
    }),
    list_dkbs => of.merge({ list_dkbs }),
  );
  const chooseClauses = () => {
    load().catch((error: unknown) => showError(error, ''));
    void modalController.open(close => <ClauseSheet of={of} onClose={close} />);
  };
  const nameOf = (code: string) => {
    const entry = all?.find(({ Value }) => Value === code);
    return [clauseNumber(code), entry && getTitleByLocale(entry.Text, language)].filter(Boolean).join(' - ');
  };
  return (
    <>
      <View style={styles.head}>
        <BaseText t="chooseMorePolicy" type="body" style={!isCrowded && styles.words} />
        <Pill t="applyDKBS" onPress={chooseClauses} />
      </View>
      {clausesIn({ list_dkbs_result: codes }).map(code => (
        <View key={code}>
          <View style={styles.clause}>
            <Icon name="ticked" size={18} />
            <BaseText txt={nameOf(code)} type="body" style={styles.words} />
          </View>
          {code === ACCESSORIES && (
            <UnderTick>
              <TextField of={of} name="ten_pk_lt" t="ten_phu_kien_lap_them" />
              <MoneyField of={of} name="gia_tri_lt" t="gia_tri_thiet_bi_lap_them" unit="VNĐ" />
            </UnderTick>
          )}
          {code === BATTERY && <BatteryFields of={of} />}
        </View>
      ))}
    </>
  );
}

function BatteryFields({ of }: PartProps) {
  const isIncluded = useValue(of, order => order.baoGomGiaXe);
  return (
    <UnderTick>
      <TickBox of={of} name="baoGomGiaXe" t="gom_trong_gia_xe" onChange={() => of.merge({ gia_tri_pindien: '' })} />
      <MoneyField of={of} name="gia_tri_pindien" t="gia_tri_pindien" unit="VNĐ" editable={!isIncluded} />
    </UnderTick>
  );
}

const styles = StyleSheet.create({
  photos: { marginTop: space.row },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.row,
    flexWrap: isCrowded ? 'wrap' : 'nowrap',
    marginTop: space.side,
    paddingRight: ofWidth(0.03),
  },
  words: { flex: 1 },
  clause: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: space.row },
});
