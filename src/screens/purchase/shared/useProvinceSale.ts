import { asText, type Sent } from '../../../api/read';
import { ok, refusal, request } from '../../../api/request';
import type { Stored } from '../../../forms/draft';
import { Refusal } from '../../../platform/failures';
import { api } from '../../../stores/api';
import { userStore } from '../../../stores/userStore';
import type { RecordValue } from '../../../utils/observable';
import { useLatest } from '../../../utils/useLatest';
import type { Codes, SalesData } from './order';

type Order = Stored & SalesData & Codes & { ma_tinh: string };

/**
 * The sales data of a province, which the service keeps under 'XEMAY' (motorbikes) for all products. Where there are
 * none, a referral code may still say whose sale it is.
 */
function ask(province: string) {
  const { ma_user } = userStore.userInfo.get();
  const about = { ma_user, ma_diadiem: province, nghiep_vu: 'XEMAY' };
  return request.quietly('get_ValueDefault_UserRURA', about);
}
const namesUnit = (data: Sent | undefined) => !!asText(data?.ma_donvi);

/**
 * Gives a customer's order the sales data of its province, as `read` takes them from the answer, and the account's
 * referral code if it has none. Returns a function that waits for them.
 */
export function useProvinceSale<T extends Order>(
  order: RecordValue<T>,
  read: (data: Sent) => Partial<T>,
): () => Promise<void> {
  const sale = useLatest(order, {
    inputs: of => (api.isManager.get() ? undefined : of.ma_tinh || undefined),
    ask: async province => {
      const data = (await ask(province))?.DataValue;
      // what was stored stays until something better has come
      return namesUnit(data) || !order.get().pr_key ? (data ?? {}) : undefined;
    },
    tell: data => {
      if (!data && order.get().pr_key) return;
      const ma_gioi_thieu = order.get().ma_gioi_thieu || userStore.userInfo.get().ma_gt;
      // another unit has other control addresses
      order.merge({ ...read(data ?? {}), ...(data && { ma_gioi_thieu }), ds_email_kstt: undefined });
    },
    isKnown: of => !!of.ma_donvi,
  });
  // some stored orders come back without their department
  const department = useLatest(order, {
    inputs: of => (!api.isManager.get() && of.pr_key && of.ma_donvi && !of.ma_pkt ? of.ma_tinh : undefined),
    ask: async province => {
      const reply = await ask(province);
      if (!namesUnit(reply?.DataValue)) throw new Refusal(ok(reply) ? '' : refusal(reply));
      return reply?.DataValue;
    },
    tell: data => {
      if (asText(data?.ma_donvi) === order.get().ma_donvi) order.merge({ ma_pkt: asText(data?.ma_pkt) } as Partial<T>);
    },
  });
  return async () => {
    await sale();
    await department();
  };
}
