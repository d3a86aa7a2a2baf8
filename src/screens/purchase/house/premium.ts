import { request } from '../../../api/request';
import { sumOf } from '../../../data/property';
import { readAmount } from '../../../utils/money';
import { premisesInputs } from '../property/premises';
import { propertyPremium } from '../property/premium';
import type { HouseOrder } from './order';

export const premium = propertyPremium(
  (order: Partial<HouseOrder>) => {
    const inputs = premisesInputs(order);
    return inputs && { ...inputs, giatri_taisan: readAmount(order.giatri_taisan) };
  },
  about => request.quietly('tinhPhiTaiSan', { ...about, sotien_bh: sumOf(about.list_hangmuc), check_tinhphi: 1 }),
);
