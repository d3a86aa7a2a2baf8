import type { TextKey } from '../i18n/tables';
import type { IconName } from './icons';
import { type RouteName, Screens } from './routes';

interface Row {
  id: string;
  /** The pair of codes by which the services know a product; without `objects` any will do. */
  ma_ctu: string;
  objects?: readonly string[];
  /** Title of its tile on the home page; car and travel products share one. */
  tile: TextKey;
  icon: IconName;
  /** Customers may start it; the others are for staff. */
  customers: boolean;
  /** Nobody can buy it here yet, though orders that are stored can be changed. */
  notSold?: true;
  route: RouteName;
  /** Operations that price, store and show an order. */
  premium: readonly string[];
  create: string;
  detail: string;
  /** Which payment request the cart sends. */
  pay: 'vehicle' | 'accident' | 'property';
}

/** In the order of the tiles on the home page. */
export const PRODUCTS = [
  {
    id: 'moto',
    ma_ctu: 'MOTO',
    tile: 'motor',
    icon: 'motorbike',
    customers: true,
    route: Screens.INSURRANCE,
    premium: ['tinhPhiXeMay', 'tinhPhiXeMayLaiPhuXe'],
    create: 'taoDonBHXeMay',
    detail: 'getChiTietXeMay',
    pay: 'vehicle',
  },
  {
    id: 'carLiability',
    ma_ctu: 'AUTO',
    objects: ['AUTO3PAR'],
    tile: 'car',
    icon: 'car',
    customers: true,
    route: Screens.INSURRANCE_CAR,
    premium: ['tinhPhiAutoTNDS', 'tinhPhiAutoFull'],
    create: 'taoDonBHOto',
    detail: 'getChiTietOto',
    pay: 'vehicle',
  },
  {
    id: 'carDamage',
    ma_ctu: 'AUTO',
    objects: ['AUTOALL', 'AUTOSER'],
    tile: 'car',
    icon: 'car',
    customers: true,
    route: Screens.CAR_MATERIAL,
    premium: ['Get_MaLoaiXe', 'tinhPhiAutoFull'],
    create: 'taoDonBHOto',
    detail: 'getChiTietOto',
    pay: 'vehicle',
  },
  {
    id: 'accident',
    ma_ctu: 'TNCN',
    objects: ['TNCNAPP'],
    tile: 'personalAccident',
    icon: 'personalAccident',
    customers: true,
    route: Screens.INSURRANCE_PERSONAL_ACCIDENT,
    premium: ['tinhPhiTNCN'],
    create: 'taoDonBHTaiNanCaNhan',
    detail: 'getChiTietTNCN',
    pay: 'accident',
  },
  {
    id: 'travelIn',
    ma_ctu: 'DLCN',
    objects: ['DLTN'],
    tile: 'travel',
    icon: 'travel',
    customers: true,
    route: Screens.TRAVEL,
    premium: ['tinhPhiBHDL'],
    create: 'createDLTN_RURA',
    detail: 'getChiTietBHDL',
    pay: 'vehicle',
  },
  {
    id: 'travelOut',
    ma_ctu: 'DLCN',
    objects: ['DLQT'],
    tile: 'travel',
    icon: 'travel',
    customers: true,
    route: Screens.TRAVEL,
    premium: ['tinhPhiBHDLQT'],
    create: 'taodonBHDLQT',
    detail: 'getChiTietBHDLQT',
    pay: 'vehicle',
  },
  {
    id: 'house',
    ma_ctu: 'BHTS',
    objects: ['020115'],
    tile: 'toan_diennhatunhan',
    icon: 'privateHome',
    customers: true,
    route: Screens.INSURRANCE_TAISAN,
    premium: ['tinhPhiTaiSan'],
    create: 'taoDonBHTaiSan',
    detail: 'getChiTietTAISAN',
    pay: 'property',
  },
  {
    id: 'fire',
    ma_ctu: 'BHTS',
    objects: ['020101'],
    tile: 'chayvaruirodacbiet',
    icon: 'fire',
    customers: true,
    route: Screens.CHAYVARUIRO,
    premium: ['Get_TongPhi_ChayRuiRo'],
    create: 'TaoDon_ChayRuiRo_DB',
    detail: 'getChiTietTAISAN',
    pay: 'property',
  },
  {
    id: 'borrower',
    ma_ctu: 'TDCN',
    objects: ['SKNVVHND'],
    tile: 'bhnguoivayvon',
    icon: 'borrowerHealth',
    customers: false,
    route: Screens.NGUOIVAYVON,
    premium: ['Get_TongPhi_SKNVV_HND'],
    create: 'TaoDon_SKNVV_HND',
    detail: 'Get_ChiTiet_SKNVV_HND',
    pay: 'vehicle',
  },
  {
    id: 'safety',
    ma_ctu: 'BHTS',
    objects: ['ATHGD'],
    tile: 'bhantoangiadinh',
    icon: 'homeSafety',
    customers: false,
    route: Screens.INSURRANCE_ANTOANHOGIADINH,
    premium: ['Get_TongPhi_AnToan_HGD'],
    create: 'TaoDon_AnToan_HGD',
    detail: 'Get_ChiTiet_AnToan_HGD',
    pay: 'property',
  },
  {
    id: 'electricity',
    ma_ctu: 'TNCN',
    objects: ['TNDT'],
    tile: 'bhantoangiadinh_bhcn',
    icon: 'electricAccident',
    customers: false,
    route: Screens.TNTOANDIEN,
    premium: ['Get_TongPhi_HSDD'],
    create: 'TaoDon_HSDD',
    detail: 'Get_ChiTiet_HSDD',
    pay: 'accident',
  },
  {
    id: 'combined',
    ma_ctu: 'KHCN',
    objects: ['TNCNHND'],
    tile: 'connguoiquahnd',
    icon: 'combinedPersonal',
    customers: false,
    route: Screens.CONNGUOIKETHOP,
    premium: ['Get_Phi_KHCN'],
    create: 'TaoDon_CNKH',
    detail: 'Get_ChiTiet_KHCN',
    pay: 'vehicle',
  },
  {
    id: 'home',
    ma_ctu: 'BHTS',
    objects: ['TDNN'],
    tile: 'toandienngoinha',
    icon: 'wholeHome',
    customers: false,
    route: Screens.INSURRANCE_TOANDIENNGOINHA,
    premium: ['Get_TongPhi_ToanDien_NgoiNha'],
    create: 'TaoDon_ToanDien_NgoiNha',
    detail: 'Get_ChiTiet_ToanDien_NgoiNha',
    pay: 'property',
  },
  {
    id: 'rescue',
    ma_ctu: 'AUTO',
    objects: ['AUTO_KHANCAP'],
    tile: 'cuuhokhancap',
    icon: 'rescue',
    customers: true,
    notSold: true,
    route: Screens.INSURRANCE_CUUHOKHANCAP,
    premium: ['tinhPhiCHKC'],
    create: 'taoDonBHCHKC',
    detail: 'getChiTietOto',
    pay: 'vehicle',
  },
] as const satisfies readonly Row[];

export type Product = (typeof PRODUCTS)[number];
export type ProductId = Product['id'];

/** What an order, a contract or a cart row is for; nothing for codes that this app doesn't know. */
export const productOf = (row: { ma_ctu: string; doituong_bh_tcd: string }): Product | undefined =>
  PRODUCTS.find(
    (product: Row) => product.ma_ctu === row.ma_ctu && (product.objects?.includes(row.doituong_bh_tcd) ?? true),
  );

/** Personal accident orders of an unknown kind have a picture, though nothing more can be shown of them. */
export const iconOf = (row: { ma_ctu: string; doituong_bh_tcd: string }): IconName | undefined =>
  productOf(row)?.icon ?? (row.ma_ctu === 'TNCN' ? 'personalAccident' : undefined);
