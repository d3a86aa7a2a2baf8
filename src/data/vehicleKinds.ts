import type { Translate } from '../i18n/language';
import type { TextKey } from '../i18n/tables';

interface SubKind {
  title: TextKey;
  /** The label of its box in the form, if it differs from the title. */
  box?: TextKey;
  /** The name of its flag in orders and requests. */
  orderFlag: string;
  /** The field that its box in the form sets: unique, while kinds may share an `orderFlag`. */
  formFlag: string;
  /** The `formFlag`s of other uses: ticking one of them unticks and disables this use. */
  disabledBy?: readonly string[];
}
interface Kind {
  kind: number;
  title: TextKey;
  subs: readonly SubKind[];
}

/** The kinds of cars by their main use, each with its special uses. */
export const CAR_KINDS = [
  {
    kind: 1,
    title: 'carNotForLogisticsBusiness',
    subs: [
      { title: 'carForPractice', orderFlag: 'XeTapLai', formFlag: 'carForPractice' },
      { title: 'pickupTruck', orderFlag: 'XePickUp', formFlag: 'pickupTruck', disabledBy: ['van'] },
      {
        title: 'moneyTruck',
        orderFlag: 'XeChoTien',
        formFlag: 'moneyTruck',
        disabledBy: ['carForPractice', 'pickupTruck', 'van'],
      },
      { title: 'van', orderFlag: 'XeTaiVan', formFlag: 'van', disabledBy: ['pickupTruck'] },
    ],
  },
  {
    kind: 2,
    title: 'carForLogisticsBusiness',
    subs: [
      { title: 'taxi', orderFlag: 'Xetaxi', formFlag: 'taxi', disabledBy: ['bus', 'ambulance'] },
      {
        title: 'pickupTruck',
        orderFlag: 'XePickUp',
        formFlag: 'pickupTruckVT',
        disabledBy: ['vanVT', 'bus', 'ambulance'],
      },
      {
        title: 'bus_',
        box: 'bus',
        orderFlag: 'XeBus',
        formFlag: 'bus',
        disabledBy: ['taxi', 'pickupTruckVT', 'vanVT', 'ambulance'],
      },
      { title: 'van', orderFlag: 'XeTaiVan', formFlag: 'vanVT', disabledBy: ['pickupTruckVT', 'bus', 'ambulance'] },
      {
        title: 'ambulance',
        orderFlag: 'XeCuuThuong',
        formFlag: 'ambulance',
        disabledBy: ['pickupTruckVT', 'bus', 'vanVT'],
      },
    ],
  },
  {
    kind: 3,
    title: 'carman',
    subs: [
      {
        title: 'carForPractice',
        orderFlag: 'XeTapLai',
        formFlag: 'carForPracticeCH',
        disabledBy: ['vehicalPurpose', 'motoTractor'],
      },
      {
        title: 'vehicalPurpose',
        orderFlag: 'XeChuyenDung',
        formFlag: 'vehicalPurpose',
        disabledBy: ['carForPracticeCH', 'vehicalTractor', 'motoTractor'],
      },
      {
        title: 'vehicalTractor',
        orderFlag: 'XeDauKeo',
        formFlag: 'vehicalTractor',
        disabledBy: ['vehicalPurpose', 'motoTractor'],
      },
      {
        title: 'motoTractor',
        orderFlag: 'MayKeo',
        formFlag: 'motoTractor',
        disabledBy: ['carForPracticeCH', 'vehicalPurpose', 'vehicalTractor'],
      },
    ],
  },
] as const satisfies readonly Kind[];

type Sub = (typeof CAR_KINDS)[number]['subs'][number];
export type OrderFlag = Sub['orderFlag'];
export type FormFlag = Sub['formFlag'];

type Boxes = Partial<Record<FormFlag, boolean>>;

/** Whether one of the ticked uses disables this special use. */
export const isExcluded = ({ disabledBy = [] }: SubKind, form: Boxes): boolean =>
  disabledBy.some(name => form[name as FormFlag]);

/** The boxes to untick when a special use is ticked: those that have it in `disabledBy`. */
export const excludedBy = (use: FormFlag): Boxes =>
  Object.fromEntries(
    CAR_KINDS.flatMap((row): readonly SubKind[] => row.subs)
      .filter(({ disabledBy }) => disabledBy?.includes(use))
      .map(({ formFlag }) => [formFlag, false]),
  );

const subsOf = (kind: number | undefined): readonly Sub[] => CAR_KINDS.find(row => row.kind === kind)?.subs ?? [];

/** Converts the boxes of the form into the flags of orders and requests; flags of other kinds are off. */
export function toOrderFlags(kind: number | undefined, form: Boxes): Record<OrderFlag, boolean> {
  const all = CAR_KINDS.flatMap(row => row.subs.map(({ orderFlag }) => [orderFlag, false]));
  const ticked = subsOf(kind).map(sub => [sub.orderFlag, form[sub.formFlag] ?? false]);
  return Object.fromEntries([...all, ...ticked]);
}

/** Converts the flags of a stored order into the boxes of the form. */
export function toFormFlags(
  kind: number | undefined,
  order: Partial<Record<OrderFlag, boolean>>,
): Record<FormFlag, boolean> {
  const all = CAR_KINDS.flatMap(row => row.subs.map(({ formFlag }) => [formFlag, false]));
  const ticked = subsOf(kind).map(sub => [sub.formFlag, order[sub.orderFlag] ?? false]);
  return Object.fromEntries([...all, ...ticked]);
}

/** A car's kind and special uses, for example "Xe kinh doanh vận tải: Xe taxi, Xe tải Van". */
export function kindLine(kind: number | undefined, order: Partial<Record<OrderFlag, boolean>>, t: Translate): string {
  const row = CAR_KINDS.find(one => one.kind === kind);
  if (!row) return '';
  const uses = subsOf(kind).filter(sub => order[sub.orderFlag]);
  const name = t(row.title) + (kind === 1 ? ' ' : '');
  return uses.length ? `${name}: ${uses.map(sub => t(sub.title)).join(', ')}` : name;
}
