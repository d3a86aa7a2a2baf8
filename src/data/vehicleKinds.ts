import type { Translate } from '../i18n/language';
import type { TextKey } from '../i18n/tables';

interface SubKind {
  title: TextKey;
  /** Its flag in orders and requests, and in the form, where two kinds have boxes of their own for the same thing. */
  order: string;
  form: string;
}
interface Kind {
  kind: number;
  title: TextKey;
  subs: readonly SubKind[];
}

/** What a car is used for, and the special uses that each kind knows. */
export const CAR_KINDS = [
  {
    kind: 1,
    title: 'carNotForLogisticsBusiness',
    subs: [
      { title: 'carForPractice', order: 'XeTapLai', form: 'carForPractice' },
      { title: 'pickupTruck', order: 'XePickUp', form: 'pickupTruck' },
      { title: 'moneyTruck', order: 'XeChoTien', form: 'moneyTruck' },
      { title: 'van', order: 'XeTaiVan', form: 'van' },
    ],
  },
  {
    kind: 2,
    title: 'carForLogisticsBusiness',
    subs: [
      { title: 'taxi', order: 'Xetaxi', form: 'taxi' },
      { title: 'pickupTruck', order: 'XePickUp', form: 'pickupTruckVT' },
      { title: 'bus_', order: 'XeBus', form: 'bus' },
      { title: 'van', order: 'XeTaiVan', form: 'vanVT' },
      { title: 'ambulance', order: 'XeCuuThuong', form: 'ambulance' },
    ],
  },
  {
    kind: 3,
    title: 'carman',
    subs: [
      { title: 'carForPractice', order: 'XeTapLai', form: 'carForPracticeCH' },
      { title: 'vehicalPurpose', order: 'XeChuyenDung', form: 'vehicalPurpose' },
      { title: 'vehicalTractor', order: 'XeDauKeo', form: 'vehicalTractor' },
      { title: 'motoTractor', order: 'MayKeo', form: 'motoTractor' },
    ],
  },
] as const satisfies readonly Kind[];

type Sub = (typeof CAR_KINDS)[number]['subs'][number];
export type OrderFlag = Sub['order'];
export type FormFlag = Sub['form'];

const subsOf = (kind: number | undefined): readonly Sub[] => CAR_KINDS.find(row => row.kind === kind)?.subs ?? [];

/** The flags of orders and requests from the boxes of the form: those of other kinds are off. */
export function orderFlags(
  kind: number | undefined,
  form: Partial<Record<FormFlag, boolean>>,
): Record<OrderFlag, boolean> {
  const all = CAR_KINDS.flatMap(row => row.subs.map(({ order }) => [order, false]));
  const ticked = subsOf(kind).map(sub => [sub.order, form[sub.form] ?? false]);
  return Object.fromEntries([...all, ...ticked]);
}

/** The boxes of the form from a stored order. */
export function formFlags(
  kind: number | undefined,
  order: Partial<Record<OrderFlag, boolean>>,
): Record<FormFlag, boolean> {
  const all = CAR_KINDS.flatMap(row => row.subs.map(({ form }) => [form, false]));
  const ticked = subsOf(kind).map(sub => [sub.form, order[sub.order] ?? false]);
  return Object.fromEntries([...all, ...ticked]);
}

/** "Xe kinh doanh vận tải: Xe taxi, Xe bus" */
export function kindLine(kind: number | undefined, order: Partial<Record<OrderFlag, boolean>>, t: Translate): string {
  const row = CAR_KINDS.find(one => one.kind === kind);
  if (!row) return '';
  const uses = subsOf(kind).filter(sub => order[sub.order]);
  const name = t(row.title) + (kind === 1 ? ' ' : '');
  return uses.length ? `${name}: ${uses.map(sub => t(sub.title)).join(', ')}` : name;
}
