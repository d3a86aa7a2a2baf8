import { asText, type Sent } from '../../../api/read';
import { request } from '../../../api/request';
import type { Stored } from '../../../forms/draft';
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
async function ask(province: string): Promise<Sent> {
  const { ma_user } = userStore.userInfo.get();
  const about = { ma_user, ma_diadiem: province, nghiep_vu: 'XEMAY' };
  const reply = await request.quietly('get_ValueDefault_UserRURA', about);
  return reply?.DataValue ?? {};
}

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
    ask,
    tell: data => {
      const ma_gioi_thieu = order.get().ma_gioi_thieu || userStore.userInfo.get().ma_gt;
      // another unit has other control addresses
      order.merge({ ...read(data ?? {}), ...(data && { ma_gioi_thieu }), ds_email_kstt: undefined });
    },
    isKnown: of => !!of.ma_donvi,
  });
  // some stored orders come back without their department
  const department = useLatest(order, {
    inputs: of => (!api.isManager.get() && of.pr_key && of.ma_donvi && !of.ma_pkt ? of.ma_tinh : undefined),
    ask,
    tell: data => {
      if (asText(data?.ma_donvi) === order.get().ma_donvi) order.merge({ ma_pkt: asText(data?.ma_pkt) } as Partial<T>);
    },
  });
  return async () => {
    await sale();
    await department();
  };
}
