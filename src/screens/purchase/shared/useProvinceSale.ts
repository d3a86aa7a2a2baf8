import type { Stored } from '../../../forms/draft';
import { request } from '../../../api/request';
import { api } from '../../../stores/api';
import { userStore } from '../../../stores/userStore';
import type { RecordValue } from '../../../utils/observable';
import { useLatest } from '../../../utils/useLatest';
import { asText, type Sent } from '../../../api/read';
import { controlEmails } from './emails';
import type { Codes, SalesData } from './order';

type Order = Stored & SalesData & Codes & { ma_tinh: string };

/** All products ask as motorbikes do. Where a province has no sales data, a referral code may still say whose sale it is. */
async function ask(province: string): Promise<{ data: Sent; control: string }> {
  const { ma_user } = userStore.userInfo.get();
  const about = { ma_user, ma_diadiem: province, nghiep_vu: 'XEMAY' };
  const reply = await request.quietly('get_ValueDefault_UserRURA', about);
  const data = reply?.DataValue ?? {};
  return { data, control: data.ma_donvi ? await controlEmails(asText(data.ma_donvi)) : '' };
}

/**
 * A customer's order is sold under the sales data of its province, which `read` takes from the answer, and by who sent
 * the customer here. Gives what waits for them.
 */
export function useProvinceSale<T extends Order>(
  order: RecordValue<T>,
  read: (data: Sent) => Partial<T>,
): () => Promise<void> {
  const sale = useLatest(order, {
    inputs: of => (api.isManager.get() ? undefined : of.ma_tinh || undefined),
    ask,
    tell: answer => {
      const ma_gioi_thieu = order.get().ma_gioi_thieu || userStore.userInfo.get().ma_gt;
      order.merge({
        ...read(answer?.data ?? {}),
        ...(answer && { ma_gioi_thieu }),
        ds_email_kstt: answer?.control ?? '',
      });
    },
    isKnown: of => !!of.ma_donvi,
  });
  // some stored orders come back without their department
  const department = useLatest(order, {
    inputs: of => (!api.isManager.get() && of.pr_key && of.ma_donvi && !of.ma_pkt ? of.ma_tinh : undefined),
    ask,
    tell: answer => {
      if (answer?.data.ma_donvi === order.get().ma_donvi)
        order.merge({ ma_pkt: asText(answer?.data.ma_pkt) } as Partial<T>);
    },
  });
  return async () => {
    await sale();
    await department();
  };
}
