import { ButtonBase } from '../../../components/ButtonBase';
import { say, useAction } from '../../../components/feedback';
import { Page } from '../../../components/Page';
import { DropdownField } from '../../../components/pickers/DropdownField';
import { Row } from '../../../components/Row';
import { AmountBand } from '../../../components/Rows';
import { TickBox } from '../../../components/TickBox';
import { Hint, Lead, SectionTitle } from '../../../components/Titles';
import { COVERS } from '../../../data/covers';
import { api } from '../../../stores/api';
import { userStore } from '../../../stores/userStore';
import { formatMoney } from '../../../utils/money';
import { useValue } from '../../../utils/observable';
import { draftOf } from '../shared/order';
import { firstFailure } from '../shared/rules';
import { SalesDataSection, useSalesData } from '../shared/SalesDataSection';
import { useProvinceSale } from '../shared/useProvinceSale';
import type { StepProps } from '../shared/Wizard';
import { AccidentSection } from '../vehicle/AccidentSection';
import { BuyerSection } from '../vehicle/BuyerSection';
import type { Check } from '../vehicle/checks';
import {
  customerDefaults,
  fromMotorbikePaper,
  isPriced,
  liabilityInputs,
  motorbikeTotal,
  sellsStandard,
} from './order';
import { motorbikeChecks, premiumChecks } from './checks';
import { PaperPhoto } from '../vehicle/PaperPhoto';
import { PapersSection } from '../vehicle/PapersSection';
import { PeriodSection } from '../vehicle/PeriodSection';
import { bhXMStore } from '../vehicle/record';
import { useMotorbikeKinds, years } from './options';
import { usePremium } from './premium';

const order = bhXMStore.bhXeMayInfo;
const faultOf = (checks: readonly Check[]) => firstFailure(checks, draftOf(order));

export function MotorbikeForm({ frame, onNext }: StepProps) {
  const isManager = useValue(api.isManager);
  const user = useValue(userStore.userInfo);
  const isChannel906 = user.ma_kenh === '906';
  const salesListsAreThere = useSalesData(order);
  const saleIsKnown = useProvinceSale(order, customerDefaults);
  const premiumIsKnown = usePremium();

  const next = useAction(async () => {
    if (faultOf(motorbikeChecks)) await salesListsAreThere();
    const fault = faultOf(motorbikeChecks);
    if (fault) return say(fault);
    await Promise.all([saleIsKnown(), premiumIsKnown()]);
    if (order.get().so_tienBH === undefined) return undefined; // the service has said why
    // who had to wait may have typed on
    const late = faultOf([...motorbikeChecks, ...premiumChecks]);
    if (late) return say(late);
    return onNext();
  });

  return (
    <Page
      {...frame}
      footer={
        <Row>
          <ButtonBase type="primary" t="callback" disabled />
          <ButtonBase type="submit" t="next" busy={next.busy} onPress={() => void next.run()} />
        </Row>
      }
    >
      <Lead step="step_one" t="info_incurrance" />
      <Hint t="title_camera_xmay" />
      <PaperPhoto of={order} read={fromMotorbikePaper} />
      <BuyerSection of={order} />
      <PapersSection of={order} />
      <SectionTitle icon="motorbike" t="select_bike" require />
      {isManager && !sellsStandard(user) && <TickBox of={order} name="hasMienThue" t="tax_free" />}
      <Kind />
      <PeriodSection of={order} years={years} />
      <AccidentSection
        of={order}
        levels={isChannel906 ? COVERS.channel906 : COVERS.motorbike}
        anyAmount={!isChannel906}
      />
      <Total />
      {isManager && !isChannel906 && (
        <SalesDataSection
          of={order}
          controls={['group', 'channel', 'officer', 'method', 'agent', 'broker', 'customer']}
        />
      )}
    </Page>
  );
}

const Kind = () => <DropdownField of={order} value="loai_xe" entries={useMotorbikeKinds()} t="typeVehical" />;

/** The price follows each choice, as soon as there are enough of them. */
function Total() {
  const canAsk = useValue(order, of => liabilityInputs(of) !== undefined);
  const total = useValue(order, of => (isPriced(of) ? motorbikeTotal(of) : undefined));
  return canAsk && <AmountBand t="sumCostInsurance" amount={total === undefined ? '…' : formatMoney(total)} />;
}
