import { MoneyField } from '../../../components/pickers/DigitsField';
import { ReadOnlyField } from '../../../components/ReadOnlyField';
import { Row } from '../../../components/Row';
import { TextField } from '../../../components/TextField';
import { TickBox } from '../../../components/TickBox';
import { api } from '../../../stores/api';
import { formatMoney, readAmount } from '../../../utils/money';
import { type ObservableRecord, useValue } from '../../../utils/observable';
import type { VehicleOrder } from '../vehicle/record';

interface PartProps {
  of: ObservableRecord<VehicleOrder>;
}

const isCommercial = ({ nhomphival = '' }: Partial<VehicleOrder>) => ['NHPHI02', 'NHPHI03'].includes(nhomphival);

/** Clears the limits when their fields are hidden: otherwise a rule might report an error in a hidden field. */
const noLimits = { GioiHanMTN: '', MTNTNDSTaiSan: '', MTNTNDSNguoi: '' };

/** The owner's liability to others. Customers can add the compulsory cover, staff also the voluntary ones. */
export function LiabilityFields({ of }: PartProps) {
  const isManager = useValue(api.isManager);
  const mayCoverGoods = useValue(of, order => isCommercial(order) || !!order.ThamGiaHang);
  const coversGoods = useValue(of, order => order.ThamGiaHang);
  const coversMore = useValue(of, order => order.ThamGiaTNDSTN);
  return (
    <>
      <TickBox of={of} name="chkthamgia_tndsbb" t="tham_gia_bhtnds_oto" />
      {isManager && mayCoverGoods && <TickBox of={of} name="ThamGiaHang" t="bh_tnds_hanghoa" />}
      {coversGoods && <GoodsFields of={of} />}
      {isManager && (
        <TickBox
          of={of}
          name="ThamGiaTNDSTN"
          t="bh_tn_trachnhiem_dansu"
          onChange={takes => !takes && of.merge(noLimits)}
        />
      )}
      {coversMore && (
        <>
          <MoneyField of={of} name="GioiHanMTN" t="gioihantongmtn_toida" unit="VNĐ" />
          <MoneyField of={of} name="MTNTNDSTaiSan" t="muctnts" />
          <MoneyField of={of} name="MTNTNDSNguoi" t="muctnvn" />
        </>
      )}
    </>
  );
}

/** The limit for each tonne of goods, the number of tonnes, and the total limit. */
function GoodsFields({ of }: PartProps) {
  const total = useValue(of, ({ MTNHangHoa, SoTan = '' }) =>
    formatMoney(readAmount(MTNHangHoa) * (Number(SoTan) || 0)),
  );
  return (
    <>
      <Row>
        <MoneyField of={of} name="MTNHangHoa" t="dongtan" />
        <TextField
          of={of}
          name="SoTan"
          t="trongtaitan"
          inputMode="decimal"
          onChange={typed => of.merge({ SoTan: typed.replaceAll(',', '.') })}
        />
      </Row>
      <ReadOnlyField t="tongmuctn" value={total} unit="VNĐ" />
    </>
  );
}
