import { reader, type Sent } from '../../api/read';
import { type Section, Sections } from '../../components/Sections';
import { coverText } from '../../data/covers';
import { langStore, type Translate, useT } from '../../i18n/language';
import { api } from '../../stores/api';
import { formatMoney } from '../../utils/money';
import { useValue } from '../../utils/observable';
import { useBuyersEmail } from './useBuyersEmail';

const read = reader({
  ten_nguoimua_bh: '',
  so_dienthoai: '',
  diachi_nguoimua_bh: '',
  ten_chuxe: '',
  dia_chi: '',
  bien_kiemsoat: '',
  so_khung: '',
  so_may: '',
  mien_thue: false,
  ten_loai_xe: '',
  ten_loai_xe_eng: '',
  so_nguoi_tgia_laiphu: 0,
  muc_trachnhiem_laiphu: 0,
  ngay_dau: '',
  ngay_cuoi: '',
  phi_bh: 0,
  tongphi_laiphu: 0,
  tong_phi_bh: 0,
});

export function MotorbikeOrder({ stored }: { stored: Sent }) {
  const t = useT();
  const language = useValue(langStore.lang);
  const isManager = useValue(api.isManager);
  const email = useBuyersEmail(stored.email, stored.ma_donvi);
  return <Sections of={sectionsOf(read(stored), { t, email, isManager, isEnglish: language === 'en' })} />;
}

interface About {
  t: Translate;
  email: string;
  isManager: boolean;
  isEnglish: boolean;
}

const yearOf = (day: string) => Number(/\d{4}/.exec(day)?.[0]);
const dong = (amount: number) => `${formatMoney(amount)} VNĐ`;

function sectionsOf(order: ReturnType<typeof read>, { t, email, isManager, isEnglish }: About): Section[] {
  const { bien_kiemsoat, so_khung, so_may, ngay_dau, ngay_cuoi } = order;
  const hasPlate = bien_kiemsoat && bien_kiemsoat !== so_khung;
  const cover = order.muc_trachnhiem_laiphu;
  return [
    {
      t: 'info_user',
      icon: 'person',
      rows: [
        { t: 'fullName', value: order.ten_nguoimua_bh },
        { t: 'phone_number', value: order.so_dienthoai },
        { t: 'email', value: email },
        { t: 'address', value: order.diachi_nguoimua_bh },
      ],
    },
    {
      t: 'infoVehical',
      icon: 'papers',
      rows: [
        { t: 'name_owner', value: order.ten_chuxe },
        { t: 'addressByRegistry', value: order.dia_chi },
        { t: 'sea_of_control', value: hasPlate ? bien_kiemsoat : [so_khung, so_may].filter(Boolean).join('\\') },
        so_khung !== '' && { t: 'frame_number', value: so_khung },
        so_may !== '' && { t: 'phone_number_car', value: so_may },
        isManager && { t: 'tax_free', value: order.mien_thue ? 'Có' : 'Không' },
      ],
    },
    {
      t: 'typeVehical',
      icon: 'motorbike',
      rows: [{ label: isEnglish ? order.ten_loai_xe_eng : order.ten_loai_xe }],
    },
    {
      t: 'ChuXeBHInsurance',
      rows: [
        { t: 'mtnNguoiInsurrance', value: t('mtnMoneyNguoiInsurrance') },
        { t: 'mtnTsInsurrance', value: t('mtnMoneyTsInsurrance') },
      ],
    },
    {
      t: 'TaiNanLaiPXBHInsurance',
      rows: [
        { t: 'count_people_insurrance', value: order.so_nguoi_tgia_laiphu ? String(order.so_nguoi_tgia_laiphu) : '' },
        { t: 'level_responsibility_insurance', value: cover ? coverText(cover, t) : '' },
      ],
    },
    {
      t: 'duration_insurrance',
      icon: 'period',
      rows: [
        { t: 'firstDateOfInsurrance', value: ngay_dau.replace('00:00', '').trim() },
        { t: 'timeJoinInsurrance', value: `${yearOf(ngay_cuoi) - yearOf(ngay_dau)} ${t('years')}` },
      ],
    },
    {
      t: 'costInsurance',
      icon: 'premium',
      rows: [
        { t: 'phiBBTNDSInsurrance', value: dong(order.phi_bh) },
        { t: 'phiPXNNTXInsurrance', value: dong(cover ? order.tongphi_laiphu : 0) },
      ],
      total: { t: 'sumCostInsurance', amount: formatMoney(order.tong_phi_bh) },
    },
  ];
}
