import { type ReactElement, startTransition, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { useValue } from '../utils/observable';
import { Refresh } from './Refresh';

function Chunk({ rows, keyOf, renderRow, isLast, onLast }: any) {
  const place = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(true);
  const [height, setHeight] = useState(0);
  const see = useEffectEvent((near: boolean) => {
    if (near && isLast) onLast();
    if (near === isNear) return;
    if (!near) setHeight(place.current!.offsetHeight);
    startTransition(() => setNear(near));
  });
  useEffect(() => {
    const watch = new IntersectionObserver(([e]) => see(e!.isIntersecting), { rootMargin: '1000px', root: place.current!.parentElement!.parentElement });
    watch.observe(place.current!);
    return () => watch.disconnect();
  }, [isLast]);
  return (
    <div ref={place} style={isNear ? undefined : { height }}>
      {isNear && rows.map((row: any) => <div key={keyOf(row)} style={{ padding: '6px 12px' }}>{renderRow(row)}</div>)}
    </div>
  );
}
export function PagedList<Row>({ list, keyOf, renderRow, empty }: any) {
  const rows: Row[] = useValue(list.rows);
  const shown: number = useDeferredValue(useValue(list.shown));
  const [isPulled, setPulled] = useState(false);
  const refresh = async () => {
    setPulled(true);
    await list.reload();
    setPulled(false);
  };
  const n = Math.ceil(Math.min(rows.length, shown) / 15);
  return (
    <ScrollView refreshControl={<Refresh refreshing={isPulled} onRefresh={() => void refresh()} />}>
      {Array.from({ length: n }, (_, i) => (
        <Chunk key={i} rows={rows.slice(i * 15, i * 15 + 15)} keyOf={keyOf} renderRow={renderRow} isLast={i === n - 1} onLast={list.more} />
      ))}
    </ScrollView>
  );
}
