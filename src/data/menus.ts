import type { TextKey } from '../i18n/tables';
import type { IconName } from './icons';
import { PRODUCTS } from './products';
import { type ParamsOf, type RouteName, Screens } from './routes';

/** A screen with what it is opened with. */
type Target = {
  [N in RouteName]: ParamsOf<N> extends object ? { route: N; params: ParamsOf<N> } : { route: N };
}[RouteName];

export type Choice = { title: TextKey; icon: IconName } & (Target | { choices: readonly Choice[] });

/** What a sheet offers to choose from. */
export interface Menu {
  title: TextKey;
  choices: readonly Choice[];
}

const socialOrHealth = (route: 'ThuBHXH_BHYT' | 'DKMoiThuLanDau' | 'DKMoiThuLanDauToKhai'): readonly Choice[] => [
  { title: 'baohiemxh', icon: 'socialInsurance', route, params: { is_bhyt: false } },
  { title: 'baohiemyt', icon: 'healthInsurance', route, params: { is_bhyt: true } },
];

export const MENUS = {
  car: {
    title: 'chooseInsuranceType',
    choices: [
      { title: 'tndsInsurrance', icon: 'car', route: Screens.INSURRANCE_CAR },
      {
        title: 'materialCarInsurance',
        icon: 'carDamage',
        choices: [
          {
            title: 'continuousRegeneration',
            icon: 'renew',
            route: Screens.CAR_MATERIAL,
            params: { trang_thai: 'TAITUC' },
          },
          { title: 'newJoining', icon: 'more', route: Screens.CAR_MATERIAL, params: { trang_thai: 'CAPMOI' } },
        ],
      },
    ],
  },
  travel: {
    title: 'chooseInsuranceType',
    choices: [
      { title: 'travelInside1', icon: 'travelHome', route: Screens.TRAVEL, params: { ma_sp: 'DLTN' } },
      { title: 'travelOutside1', icon: 'travelAbroad', route: Screens.TRAVEL, params: { ma_sp: 'DLQT' } },
    ],
  },
  fire: {
    title: 'baohiemchayvaruiro',
    choices: [
      {
        title: 'continuousRegeneration',
        icon: 'renew',
        route: Screens.CHAYVARUIRO,
        params: { tt_taituc: false },
      },
      { title: 'newJoining', icon: 'more', route: Screens.CHAYVARUIRO, params: { tt_taituc: true } },
    ],
  },
  contracts: {
    title: 'chooseHopDongInsurance',
    choices: [
      { title: 'baohiemxcg', icon: 'car', route: Screens.HD_BHXCG },
      { title: 'baohiemconnguoi', icon: 'peopleInsurance', route: Screens.HD_BHCN },
    ],
  },
  claims: {
    title: 'indemnify_',
    choices: [
      { title: 'baohiemxcg', icon: 'car', route: Screens.KBBT_BHXCG },
      { title: 'baohiemconnguoi', icon: 'peopleInsurance', route: Screens.KBBT_BHCN },
    ],
  },
  collect: { title: 'thu_tiep_noi', choices: socialOrHealth(Screens.THU_BHXH_BHYT) },
  register: { title: 'dang_ky_moi_thulandau', choices: socialOrHealth(Screens.DKMOI_LANDAU) },
  declare: { title: 'tokhaikhac_ql', choices: socialOrHealth(Screens.DKMOI_LANDAU_TOKHAI) },
} as const satisfies Record<string, Menu>;
export type MenuName = keyof typeof MENUS;

export interface Tile {
  title: TextKey;
  icon: IconName;
}

/** One tile for the products that share one, in the order of the grid. */
export const PRODUCT_TILES = PRODUCTS.filter(
  ({ tile }, i) => PRODUCTS.findIndex(product => product.tile === tile) === i,
).map(({ tile, icon, customers }) => ({ title: tile, icon, customers }));

/** Only people who collect social insurance have these. */
export const SOCIAL_TILES = [
  { title: 'dang_ky_moi_thulandau', icon: 'register' },
  { title: 'thu_tiep_noi', icon: 'collect' },
  { title: 'quanlychung', icon: 'manage' },
  { title: 'research', icon: 'lookUp' },
] as const satisfies readonly Tile[];

/** Stands for products to come. */
const FILLER: Tile = { title: 'product', icon: 'more' };

/** Fills the grid up, so that its last rows are not left open. */
export const withFillers = (tiles: readonly Tile[]): readonly Tile[] =>
  tiles.length < PRODUCT_TILES.length
    ? [...tiles, ...Array<Tile>(Math.max(0, tiles.length - (tiles.length % 2) * 2)).fill(FILLER)]
    : tiles;
