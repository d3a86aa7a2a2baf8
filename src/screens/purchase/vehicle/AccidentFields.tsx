import { MoneyField } from '../../../components/pickers/DigitsField';
import { DropdownField } from '../../../components/pickers/DropdownField';
import { TextField } from '../../../components/TextField';
import { TickBox } from '../../../components/TickBox';
import { UnderTick } from '../../../components/UnderTick';
import { useT } from '../../../i18n/language';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import { coverText, OTHER_AMOUNT } from './cover';
import type { VehicleOrder } from './record';

/** Accident cover of the people on the vehicle: how many, and for how much each. */
export function AccidentFields({
  of,
  levels,
  anyAmount,
  peopleDigits = 1,
  onTick,
}: {
  of: ObservableRecord<VehicleOrder>;
  levels: readonly string[];
  /** Whether the user may type an amount that isn't in `levels`. */
  anyAmount: boolean;
  /** How many digits the number of people may have. */
  peopleDigits?: number;
  /** Other fields that change when the box is ticked or cleared. */
  onTick: (order: Partial<VehicleOrder>) => Partial<VehicleOrder>;
}) {
  const t = useT();
  const isCovered = useValue(of, order => order.join_insurrance);
  const level = useValue(of, order => order.muc_trach_nhiem);
  const show = (amount: string) => (amount === OTHER_AMOUNT ? t('anh_gtx_khac') : coverText(Number(amount), t));
  const offered = anyAmount ? [...levels, OTHER_AMOUNT] : levels;
  return (
    <>
      <TickBox of={of} name="join_insurrance" t="join_insurrance" onChange={() => of.merge(onTick(of.get()))} />
      {isCovered && (
        <UnderTick>
          <TextField
            of={of}
            name="so_nguoi_TG"
            t="count_people_insurrance"
            icon="combinedPersonal"
            inputMode="numeric"
            maxLength={peopleDigits}
          />
          {level === OTHER_AMOUNT && <MoneyField of={of} name="so_tien_khac" t="so_tien_khac" unit="VNĐ" />}
          <DropdownField
            of={of}
            value="muc_trach_nhiem"
            t="level_responsibility_insurance"
            entries={offered.map(Value => ({ Text: show(Value), Value }))}
            placeholder={t('choose_lv_respone')}
            search={false}
            onChange={({ Value }) => Value !== OTHER_AMOUNT && of.merge({ so_tien_khac: '' })}
          />
        </UnderTick>
      )}
    </>
  );
}
