import { request } from '../../../api/request';
import { ApiError } from '../../../platform/failures';
import { api } from '../../../stores/api';
import { userStore } from '../../../stores/userStore';
import type { RecordValue } from '../../../utils/observable';
import { useLatest } from '../../../utils/useLatest';
import { asText, type Sent } from '../../../api/read';
import { controlEmails } from './emails';
import type { SalesData } from './order';

type Order = SalesData & { ma_tinh: string };

/** All products ask as motorbikes do. */
async function ask(province: string) {
  const reply = await request.get_ValueDefault_UserRURA(userStore.userInfo.get().ma_user, province, 'XEMAY');
  if (!reply?.DataValue) throw new Error(ApiError.getDefaultUserFailed);
  return { data: reply.DataValue, control: await controlEmails(asText(reply.DataValue.ma_donvi)) };
}

/**
 * A customer's order is sold under the sales data of its province, which `read` takes from the answer. Gives what waits
 * for them.
 */
export const useProvinceSale = <T extends Order>(
  order: RecordValue<T>,
  read: (data: Sent) => Partial<T>,
): (() => Promise<void>) =>
  useLatest(order, {
    inputs: of => (api.isManager.get() ? undefined : of.ma_tinh || undefined),
    ask,
    tell: answer => order.merge({ ...read(answer?.data ?? {}), ds_email_kstt: answer?.control ?? '' }),
    isKnown: of => !!of.ma_donvi,
  });
