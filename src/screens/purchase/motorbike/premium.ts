import { ok, refusal, request } from '../../../api/request';
import { say } from '../../../components/feedback';
import { langStore } from '../../../i18n/language';
import { readAmount } from '../../../utils/money';
import { useLatest } from '../../../utils/useLatest';
import { accidentInputs, isPriced, liabilityInputs } from './order';
import { bhXMStore, type VehicleOrder } from '../vehicle/record';

const order = bhXMStore.bhXeMayInfo;

function inputs(of: Partial<VehicleOrder>) {
  const liability = liabilityInputs(of);
  return liability && { liability, accident: accidentInputs(of) };
}

async function ask({ liability, accident }: NonNullable<ReturnType<typeof inputs>>) {
  const [base, extra] = await Promise.all([
    request.byName('tinhPhiXeMay', liability),
    accident && request.byName('tinhPhiXeMayLaiPhuXe', accident),
  ]);
  return {
    liability: ok(base) ? readAmount(base?.TotalFee) : undefined,
    accident: ok(extra) ? readAmount(extra?.TotalFee) : undefined,
    words: ok(base) ? '' : refusal(base),
  };
}

/** Keeps the order's premiums those of what the form says; gives what waits for them. */
export const usePremium = (): (() => Promise<void>) =>
  useLatest(order, {
    inputs,
    ask,
    tell: answer => {
      order.merge({ so_tienBH: answer?.liability, so_tienBHLPX: answer?.accident });
      if (answer?.words) void say(answer.words, langStore.translate('thong_bao'));
    },
    isKnown: isPriced,
  });
