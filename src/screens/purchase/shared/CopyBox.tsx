import type { FieldOf } from '../../../components/binding';
import { TickBox } from '../../../components/TickBox';
import type { TextKey } from '../../../i18n/language';
import { type ObservableRecord, useValue } from '../../../utils/observable';

/** A box "The same as …". Ticking it copies fields once, and clearing it empties the copies. */
export function CopyBox<T extends object>({
  of,
  name,
  t,
  copies,
  staysTickedIfEdited,
}: {
  of: ObservableRecord<T>;
  name: FieldOf<T, boolean>;
  t: TextKey;
  /** The fields to fill, each with its source field. */
  copies: { [K in keyof T]?: keyof T };
  /** The box stays ticked when a copy is edited. Without this, it is ticked only while copies and sources are equal. */
  staysTickedIfEdited?: boolean;
}) {
  const pairs = Object.entries(copies) as [keyof T, keyof T][];
  const isSame = useValue(
    of,
    order =>
      !!order[name] &&
      (!!staysTickedIfEdited || pairs.every(([to, from]) => (order[to] ?? '') === (order[from] ?? ''))),
  );
  const copy = (same: boolean) => {
    const order = of.get();
    const fields = pairs.map(([to, from]) => [to, same ? (order[from] ?? '') : '']);
    of.merge({ [name]: same, ...Object.fromEntries(fields) } as Partial<T>);
  };
  return <TickBox value={isSame} t={t} onChange={copy} />;
}
