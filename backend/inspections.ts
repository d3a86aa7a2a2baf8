import { ownOrder, unknownOrder } from './orders.ts';
import { done, type InspectionPhoto, type Operations } from './state.ts';

/** Photos of cars. The key of a new photo is 0 or that of its order; a stored photo has a key of its own. */
export const inspectionOperations: Operations = {
  'ManagerApplication/Upload_GDDK': (
    { pr_key_nvu, data_gddk }: { pr_key_nvu: string; data_gddk: InspectionPhoto[] },
    call,
  ) => {
    const order = ownOrder(pr_key_nvu, call);
    if (!order) return unknownOrder(pr_key_nvu);
    const { inspections } = call.state;
    const stored = inspections.get(order.key) ?? [];
    const isStored = (photo: InspectionPhoto) => stored.some(({ pr_key }) => pr_key === Number(photo.pr_key));
    const deleted = new Set(data_gddk.filter(photo => photo.is_delete).map(photo => Number(photo.pr_key)));
    const added = data_gddk
      .filter(photo => !photo.is_delete && !isStored(photo))
      .map(photo => ({ ...photo, pr_key: ++call.state.lastKey, is_delete: false }));
    inspections.set(order.key, [...stored.filter(({ pr_key }) => !deleted.has(pr_key)), ...added]);
    return {}; // no status, as from the real service
  },

  'ManagerApplication/Get_ChiTiet_GDDK': ({ pr_key_nvu }: { pr_key_nvu: string }, call) => {
    const order = ownOrder(pr_key_nvu, call);
    return done({ data_gddk: (order && call.state.inspections.get(order.key)) ?? [] });
  },
};
