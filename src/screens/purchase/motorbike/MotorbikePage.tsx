import { useEffect, useState } from 'react';
import { request } from '../../../api/request';
import { openIntroduction } from '../../../components/introduction';
import { Page } from '../../../components/Page';
import { Waiting } from '../../../components/Waiting';
import type { StoredOrder } from '../../../data/routes';
import { documentUrl } from '../../../platform/settings';
import { userStore } from '../../../stores/userStore';
import { asText } from '../../../api/read';
import { draftOf } from '../shared/order';
import { OrderStep } from '../shared/OrderStep';
import type { OrderFlow } from '../shared/placeOrder';
import { buyersEmail } from '../shared/emails';
import { type StepProps, Wizard } from '../shared/Wizard';
import { fromStoredMotorbike, motorbikeBody, motorbikeDefaults, motorbikeTotal } from './order';
import { notInThePast } from '../vehicle/checks';
import { motorbikePayment } from '../vehicle/payment';
import { bhXMStore } from '../vehicle/record';
import { MotorbikeForm } from './MotorbikeForm';
import { MotorbikeSummary } from './MotorbikeSummary';

const flow: OrderFlow<ReturnType<typeof motorbikeBody>> = {
  id: 'moto',
  record: bhXMStore.bhXeMayInfo,
  total: motorbikeTotal,
  checks: [notInThePast],
  notice: 'paymentConsent',
  body: motorbikeBody,
  create: body => request.byName('taoDonBHXeMay', body),
  detail: request.getChiTietXeMay,
  payment: motorbikePayment,
  marks: ['so_khung', 'ten_chuxe', 'ngay_dau', 'ngay_thanhtoan'],
};
const MotorbikeOrder = (step: StepProps) => <OrderStep {...step} flow={flow} />;
const steps = [MotorbikeForm, MotorbikeSummary, MotorbikeOrder];

/** Compulsory liability of a motorbike's owner, with accident cover for the people on it: bought, or changed. */
export function MotorbikePage({ pr_key, stored }: Partial<StoredOrder>) {
  /** Of a stored order; it takes a moment to tell from the insurer's own addresses. */
  const [email, setEmail] = useState(stored ? undefined : '');
  useEffect(() => {
    if (userStore.isFirstVisit('intro_xemay')) void openIntroduction(documentUrl('motorbikeIntroduction'));
    if (stored) void buyersEmail(asText(stored.email), asText(stored.ma_donvi)).then(setEmail);
  }, [stored]);

  const start = () =>
    pr_key && stored
      ? fromStoredMotorbike(pr_key, stored, email ?? '')
      : motorbikeDefaults(draftOf(bhXMStore.bhXeMayInfo));
  if (email === undefined)
    return (
      <Page t="insurrance" scrolls={false}>
        <Waiting />
      </Page>
    );
  return <Wizard t="insurrance" record={bhXMStore.bhXeMayInfo} start={start} steps={steps} />;
}
