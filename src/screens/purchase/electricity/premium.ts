import { ok, refusalOrNoData, request } from '../../../api/request';
import type { PremiumQuery } from '../../../forms/usePremium';
import type { ElectricityOrder } from './record';

/** The premium depends on the programme alone, not on the number of people. */
export const electricityPremium: PremiumQuery<ElectricityOrder, string> = {
  inputs: ({ programme }) => programme || undefined,
  premium: 'phiBH',
  alsoFills: ['tyLePhi'],
  hasPremium: order => !!order.phiBH && !!order.tyLePhi,
  async load(programme) {
    const reply = await request.quietly('Get_TongPhi_HSDD', { ma_chuongtrinh: programme });
    return ok(reply) ? { phiBH: reply?.TotalFee ?? 0, tyLePhi: reply?.TyLe_Phi } : { refused: refusalOrNoData(reply) };
  },
};
