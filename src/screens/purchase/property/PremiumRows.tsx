import { AmountBand, Rows } from '../../../components/Rows';
import type { TextKey } from '../../../i18n/language';
import { formatMoney } from '../../../utils/money';
import { type RecordValue, useValue } from '../../../utils/observable';
import type { PropertyOrder } from './record';
import { money } from './summary';

/** What the cover costs; it follows each change. */
export function PremiumRows<T extends PropertyOrder>({
  of,
  sum,
  sumLabel,
  ownShare,
  t = 'sumCostInsuranceofVat',
}: {
  of: RecordValue<T>;
  /** What everything is insured for: without it there is nothing to price. */
  sum: (order: Partial<T>) => number;
  /** Names it; without a name it is shown elsewhere. */
  sumLabel?: TextKey;
  /** What the insured bears of each loss, where nobody can change it. */
  ownShare?: number;
  t?: TextKey;
}) {
  const insured = useValue(of, sum);
  const withoutTax = useValue(of, order => order.phi_chuavat);
  const premium = useValue(of, order => order.tong_phi);
  /** On its way, or there is nothing to price yet. */
  const shown = (amount: number | undefined) => (insured && amount === undefined ? '…' : formatMoney(amount));
  return (
    <>
      <Rows
        rows={[
          ownShare === undefined
            ? { t: 'phibaohiem_chuavat', value: `${shown(withoutTax)} VNĐ` }
            : { t: 'deductible', value: money(ownShare) },
          !!sumLabel && { t: sumLabel, value: money(insured) },
        ]}
      />
      <AmountBand t={t} amount={shown(premium)} />
    </>
  );
}
