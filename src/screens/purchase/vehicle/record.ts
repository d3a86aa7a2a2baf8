import type { Sent } from '../../../api/read';
import type { InspectionPhoto } from '../../../api/photos';
import type { CatalogueEntry } from '../../../api/replies';
import type { FormFlag } from '../../../data/vehicleKinds';
import { formRecord } from '../../../stores/clearForms';
import type { Draft, Stored } from '../../../forms/draft';
import type { Beneficiary, Buyer, Codes, Delivery, Invoice, Period, SalesData } from '../shared/order';

// Days are texts "DD/MM/YYYY", times "HH:mm". Amounts are đồng: texts as they are typed ("480.700"), and numbers where
// only the services tell them.

interface Vehicle {
  /** The buyer is the owner. */
  giongTG: boolean;
  /** As on the vehicle's papers. */
  ownerName: string;
  ownerAddress: string;
  /** The photo of the papers, and which of them it is. */
  image: string;
  paper: 'VehicleRegistration_OCR' | 'VehicleInspection_OCR';
  /** The plate. */
  vehicleID: string;
  /** True when the vehicle has no plate yet, whatever the name says: ask `hasPlate` or `hasNoPlate`. */
  hasVehicleID: boolean;
  frameNumber: string;
  machineNumber: string;
  hasMienThue: boolean;
}

/** Accident cover of the people on the vehicle. */
interface AccidentCover {
  join_insurrance: boolean;
  so_nguoi_TG: string;
  /** One of the levels on offer, or `OTHER_COVER` with the amount beside it. */
  muc_trach_nhiem: string;
  so_tien_khac: string;
}

/** What a stored order came with and keeps. */
interface StoredVehicle {
  so_donbh: string;
  so_ctu: string;
  ngay_cap: string;
  ngay_ctu: string;
  phuongthuc_capdon: string;
  tyle_moigioi: string;
  tyle_phi_laiphu: string;
}

interface Motorbike {
  /** "1001" up to 50 cc, "1002" above, "1003" electric; more in the catalogue. */
  loai_xe: string;
  /** As its catalogue would write it, of a stored order: that may not know it any more. */
  ten_loai_xe: string;
  nhan_hieu: string;
  nam_sd: string;
  /** Premium of the liability, and of the accident cover; missing until they are known for what the form says now. */
  so_tienBH: number;
  so_tienBHLPX: number;
}

interface Car extends Record<FormFlag, boolean> {
  /** 1 for private use, 2 for the transport business, 3 for goods. */
  carType: number;
  sitNumber: string;
  /** Load of a goods vehicle. A stored order may say that it doesn't matter. */
  weight: string;
  hasAnyLoad: boolean;
  /** Most seats that the kind may have. */
  den_so_cho: number;
  /** The kind by which the services price it. */
  ma_loai_xe_phi: string;
  /** Brand and model are given. */
  hasInforDetail: boolean;
  nhanhieuval: string;
  nhanhieutext: string;
  dongxeval: string;
  dongxetext: string;
  /** Year of manufacture, "YYYY", and month of the first registration, "MM/YYYY". */
  Txtnam_sx: string;
  TxtTgian_dky: string;
  /** Year of use of a stored order. */
  NamSD: string;
  tongphi_bh: number;
  phi_lpx: string;
  phi_tndsbb: number;
}

/** `…_chuan`: the premium before staff's own rate. */
interface CarDamage {
  mucdich_sdung: string;
  /** Catalogue text of the kind; the services look the price up by the name in it. */
  tenloaixe_xcg: string;
  nhomphival: string;
  /** Insured and actual value. */
  so_tien: string;
  giatrixe: string;
  ten_pk_lt: string;
  gia_tri_lt: string;
  gia_tri_pindien: string;
  /** The battery is part of the car's value. */
  baoGomGiaXe: boolean;
  /** Additional terms: those on offer, and the codes of those chosen, between ",". */
  list_dkbs: readonly CatalogueEntry[];
  list_dkbs_result: string;
  /** Deductible, with its name for who may not choose it any more. */
  mkt_val: string;
  mkt_text: string;
  TyLePhiVCX: string;
  TyLePhiVCX_chuan: string;
  phi_vcx: string;
  phi_vcx_chuan: number;
  /** The unit for which the services priced it. */
  pricedBy: string;
  /** Premiums that staff are typing over the service's. */
  typedPremiums: Partial<Record<'phi_vcx' | 'phi_lpx' | 'PhiBHHangHoa' | 'PhiBHTNDS', string>>;
  phi_pin: number;
  TyLeGPLaiPhu: string;
  phi_lpx_chuan: number;
  chkthamgia_tndsbb: boolean;
  /** Voluntary liability: limit in all, for people and for property. */
  ThamGiaTNDSTN: boolean;
  GioiHanMTN: string;
  MTNTNDSNguoi: string;
  MTNTNDSTaiSan: string;
  TyLeGPTNDS: string;
  PhiBHTNDS: string;
  phi_tnds_chuan: number;
  /** Liability for goods: limit for a tonne. */
  ThamGiaHang: boolean;
  MTNHangHoa: string;
  SoTan: string;
  TyLeGPHang: string;
  PhiBHHangHoa: string;
  phi_hang_chuan: number;
  /** A contract is issued. */
  chkHDDT: boolean;
  /** Brand-new or renewed: only its papers are photographed. */
  TinhTrangTHBH: boolean;
  /** Its condition before the cover starts. Of a stored order they are missing until somebody looks at them. */
  inspection: readonly InspectionPhoto[];
  /** Those that a stored order came with are among them. */
  hasStoredPhotos: boolean;
  /** "01" renewal, "02" new; and the contract that is renewed. */
  LoaiDon: string;
  MaDonViNT: string;
  SoDonBHNT: string;
  /** The same as it was found. */
  renewed: Sent;
  /** Its claims: share of the premium, and how many. */
  tyle_bt: string;
  so_vu: string;
}

export interface VehicleOrder
  extends
    Stored,
    SalesData,
    Delivery,
    Codes,
    Invoice,
    Buyer,
    Beneficiary,
    Vehicle,
    Period,
    AccidentCover,
    StoredVehicle,
    Motorbike,
    Car,
    CarDamage {}

export type VehicleDraft = Draft<VehicleOrder>;

const bhXeMayInfo = formRecord<VehicleOrder>('order');

/** The vehicle order under way, whatever the vehicle. */
export const bhXMStore = { bhXeMayInfo, clearBhXeMayInfo: bhXeMayInfo.clear };
