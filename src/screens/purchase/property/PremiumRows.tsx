import { AmountBand, Rows } from '../../../components/Rows';
import { orderItems, sumOf } from '../../../data/property';
import { formatMoney } from '../../../utils/money';
import { type RecordValue, useValue } from '../../../utils/observable';
import type { PremisesOrder } from './premises';
import { money } from './summary';

/** What the ticked items come to, and what their cover costs; it follows each change. */
export function PremiumRows({
  of,
  ownShare,
}: {
  of: RecordValue<PremisesOrder>;
  /** What the insured bears of each loss, where nobody can change it. */
  ownShare?: number;
}) {
  const sum = useValue(of, ({ list_hmbh }) => sumOf(orderItems(list_hmbh)));
  const withoutTax = useValue(of, order => order.phi_chuavat);
  const premium = useValue(of, order => order.tong_phi);
  /** On its way, or there is nothing to price yet. */
  const shown = (amount: number | undefined) => (sum && amount === undefined ? '…' : formatMoney(amount));
  return (
    <>
      <Rows
        rows={[
          ownShare === undefined
            ? { t: 'phibaohiem_chuavat', value: `${shown(withoutTax)} VNĐ` }
            : { t: 'deductible', value: money(ownShare) },
          { t: 'total_money_insurance', value: money(sum) },
        ]}
      />
      <AmountBand t="sumCostInsuranceofVat" amount={shown(premium)} />
    </>
  );
}
