import { asAmount, asText, type RawRecord } from '../../../api/read';
import { type FieldMap, toBody } from '../../../forms/body';
import type { Draft } from '../../../forms/draft';
import { now } from '../../../utils/dates';
import { readInsuredPeople, peopleToSend } from '../people/insured';
import { fromStoredPeopleOrder, rateToSend, usualTextFields } from '../people/order';
import type { SalesData } from '../shared/order';
import { endOnAnniversary } from '../shared/period';
import { SALES, withSalesData } from '../shared/sales';
import type { AccidentOrder } from './record';

const textFields = {
  ...usualTextFields,
  khach_hang: 'ownerNameThamGia',
  dien_thoai: 'phoneNumber',
  ma_pkt: 'ma_pkt',
  sotien_bh: 'sotien_bh',
  STBH__quytac_hienhanh: 'sotien_bh',
  tong_tienbh: 'sotien_bh',
} as const satisfies FieldMap<AccidentOrder, string>;

/** Fields that the service needs and this product's form doesn't ask for. */
const fixed = {
  uploadcontent_FileName: '',
  FileSize: '',
  file_GYC: '',
  link_filehd: '',
  so_don_lumo: '',
  nnghe_kd: '',
  so_cmt_hochieu: '',
  phi_giamphi: 0,
  tyle_bt: 0,
  pvbh_quytac_hienhanh: true,
  loai_dcap: false,
  hopdong: false,
};

/** The body of `taoDonBHTaiNanCaNhan`. */
export function accidentBody(draft: Draft<AccidentOrder>, referral?: Partial<SalesData>) {
  const { user } = draft;
  const order = withSalesData(SALES.accident, draft, referral);
  const { people = [] } = order;
  const rate = rateToSend(order.tyLePhi);
  const { day, time } = endOnAnniversary(order);
  return {
    ...fixed,
    ...toBody(textFields, order, ''),
    pr_key: order.pr_key || '0',
    ma_user: user.ma_user,
    thoihan_bh: day,
    EndTime: time,
    is_hdon_dt: order.getE_bill ?? false,
    select_PhuongThuc_ThanhToan: order.pt_thanh_toan || 1,
    NgayThanhToan: order.NgayThanhToan || now(),
    select_Daily: order.ma_daily ?? '',
    phi_moi_gioi: rateToSend(order.tyle_moigioi),
    tong_phi: order.phiBH ?? '',
    phi_tyle_phi: rate,
    tyle_phi_quytac_hienhanh: rate || '',
    so_nguoi_tg: people.length,
    NguoiDinhKem: peopleToSend(people),
  };
}

/** Turns a stored order into the form's record. If nobody edits it, the same user sends it back unchanged. */
export function fromStoredAccident(stored: RawRecord): Partial<AccidentOrder> {
  return {
    ...fromStoredPeopleOrder(stored),
    phoneNumber: asText(stored.dien_thoai),
    ma_pkt: asText(stored.ma_pkt),
    sotien_bh: asText(asAmount(stored.tong_tienbh) || ''),
    people: readInsuredPeople(stored.NguoiDinhKem),
    phiBH: asAmount(stored.tong_phi),
    tyLePhi: asText(stored.tyle_phi_quytac_hienhanh),
    tyle_moigioi: asText(stored.phi_moi_gioi),
  };
}
