import type { Section } from '../../../components/Sections';
import { consents } from '../../../data/consents';
import { coverText } from '../../../data/covers';
import { langStore, type Translate, useT } from '../../../i18n/language';
import { webPages } from '../../../platform/webPages';
import { api } from '../../../stores/api';
import { formatMoney } from '../../../utils/money';
import { useValue } from '../../../utils/observable';
import { getTitleByLocale } from '../../../utils/text';
import { ConfirmStep } from '../shared/ConfirmStep';
import type { StepProps } from '../shared/Wizard';
import { motorbikeTotal } from './order';
import { bhXMStore, type VehicleOrder } from '../vehicle/record';
import { coverOf } from '../vehicle/sale';
import { useMotorbikeKinds, years } from './options';

const consent = {
  sentence: consents.standard,
  rules: webPages.motorbike,
  reminder: 'Quý khách vui lòng đọc kĩ và đồng ý điều khoản của chúng tôi, xin chân thành cảm ơn.',
};

export function MotorbikeSummary(step: StepProps) {
  const t = useT();
  const language = useValue(langStore.lang);
  const order = useValue(bhXMStore.bhXeMayInfo);
  const isManager = useValue(api.isManager);
  const kind = useMotorbikeKinds().find(({ Value }) => Value === order.loai_xe)?.Text ?? '';
  return (
    <ConfirmStep
      {...step}
      sections={sectionsOf(order, { kind: getTitleByLocale(kind, language), isManager, t })}
      consent={consent}
    />
  );
}

/** The order as it will be placed. */
function sectionsOf(
  order: Partial<VehicleOrder>,
  { kind, isManager, t }: { kind: string; isManager: boolean; t: Translate },
): Section[] {
  const cover = coverOf(order);
  const amount = (value = 0) => `${formatMoney(value)} VNĐ`;
  const isGiven = (value: string | undefined) => !!value && { value };
  const plate = !order.hasVehicleID && isGiven(order.vehicleID);
  const frame = isGiven(order.frameNumber);
  const engine = isGiven(order.machineNumber);
  const year = years[Number(order.incurrenceTimeVal) as keyof typeof years];
  return [
    {
      t: 'info_user',
      icon: 'person',
      rows: [
        { t: 'fullName', value: order.ownerNameThamGia },
        { t: 'phone_number', colon: true, value: order.phoneNumber },
        { t: 'email', colon: true, value: order.email },
        { t: 'address', colon: true, value: order.ownerAddressThamGia },
      ],
    },
    {
      t: 'infoVehical',
      icon: 'papers',
      rows: [
        { t: 'ownerNameByRegistry', colon: true, value: order.ownerName },
        { t: 'addressByRegistry', colon: true, value: order.ownerAddress },
        plate && { t: 'sea_of_control', colon: true, ...plate },
        frame && { t: 'frame_number', colon: true, ...frame },
        engine && { t: 'phone_number_car', colon: true, ...engine },
        isManager && { t: 'tax_free', value: order.hasMienThue ? 'Có' : 'Không' },
      ],
    },
    { t: 'typeVehical', icon: 'motorbike', rows: [{ label: kind }] },
    {
      t: 'ChuXeBHInsurance',
      rows: [
        { t: 'mtnNguoiInsurrance', colon: true, value: t('mtnMoneyNguoiInsurrance') },
        { t: 'mtnTsInsurrance', colon: true, value: t('mtnMoneyTsInsurrance') },
      ],
    },
    {
      t: 'TaiNanLaiPXBHInsurance',
      rows: [
        { t: 'count_people_insurrance', colon: true, value: order.join_insurrance ? order.so_nguoi_TG : '' },
        { t: 'level_responsibility_insurance', colon: true, value: cover ? coverText(cover, t) : '' },
      ],
    },
    {
      t: 'lifeCycleInsurance',
      icon: 'period',
      rows: [
        { t: 'firstDateOfInsurrance', colon: true, value: `${order.ngayDauBH} ${order.GioDau}` },
        { t: 'timeJoinInsurrance', colon: true, value: year && t(year) },
      ],
    },
    {
      t: 'costInsurance',
      icon: 'premium',
      rows: [
        { t: 'phiBBTNDSInsurrance', colon: true, value: amount(order.so_tienBH) },
        {
          t: 'phiPXNNTXInsurrance',
          colon: true,
          value: amount(order.join_insurrance ? order.so_tienBHLPX : 0),
        },
      ],
      total: { t: 'sumCostInsurance', amount: formatMoney(motorbikeTotal(order)) },
    },
  ];
}
