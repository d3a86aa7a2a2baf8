import { useEffect, useEffectEvent } from 'react';
import { showError } from '../../../components/feedback';
import { Page } from '../../../components/Page';
import { scan } from '../../../components/scan';
import type { ParamsOf, Screens } from '../../../data/routes';
import { readCertificate } from '../../../forms/policies';
import { goBack } from '../../../platform/navigation';
import { bhXMStore } from './record';

/** Finds a policy by its certificate's QR code, and passes it to `onSelect`. Nothing opens this page yet. */
export function PolicyScanPage({ onSelect }: ParamsOf<typeof Screens.CAPTUREIMAGE>) {
  const findPolicy = useEffectEvent(async () => {
    const found = await scan(code => readCertificate(code), 'msg_khongtimthaydonbh').catch(showError);
    goBack();
    if (!found) return;
    const { so_donbh, so_seri, bien_ksoat, ngay_cuoi } = found;
    bhXMStore.bhXeMayInfo.merge({ vehicleID: bien_ksoat });
    onSelect({ objSelected: { vehicleID: bien_ksoat, sodon_bh: so_donbh, so_seri, bien_ksoat, ngay_cuoi } });
  });
  useEffect(() => void findPolicy(), []);
  return <Page t="scan_qr_code">{null}</Page>;
}
