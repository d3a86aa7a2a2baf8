import type { FieldOf } from '../../../components/binding';
import { TickBox } from '../../../components/TickBox';
import type { TextKey } from '../../../i18n/language';
import { type RecordValue, useValue } from '../../../utils/observable';

/** "The same as …": a tick copies once, and taking it away empties what was copied. */
export function CopyBox<T extends object>({
  of,
  name,
  t,
  copies,
  stays,
}: {
  of: RecordValue<T>;
  name: FieldOf<T, boolean>;
  t: TextKey;
  /** Each field, and the one that it is copied from. */
  copies: { [K in keyof T]?: keyof T };
  /** Ticked it says more than that both are the same: it stays so when one of them is changed. */
  stays?: boolean;
}) {
  const pairs = Object.entries(copies) as [keyof T, keyof T][];
  const isSame = useValue(
    of,
    order => !!order[name] && (!!stays || pairs.every(([to, from]) => (order[to] ?? '') === (order[from] ?? ''))),
  );
  const copy = (same: boolean) => {
    const order = of.get();
    const fields = pairs.map(([to, from]) => [to, same ? (order[from] ?? '') : '']);
    of.merge({ [name]: same, ...Object.fromEntries(fields) } as Partial<T>);
  };
  return <TickBox value={isSame} t={t} onChange={copy} />;
}
