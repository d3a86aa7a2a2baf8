import { Fragment } from 'react';
import { type KeyValue, Rows } from '../components/Rows';
import { TickBox } from '../components/TickBox';
import { UnderTick } from '../components/UnderTick';
import { itemTitle } from '../data/labels';
import { type Programme, programmeItems } from '../data/programmes';
import { sumOf } from '../data/property';
import type { TextKey } from '../i18n/language';
import { formatMoney } from '../utils/money';
import { pathOf, type RecordValue, useValue } from '../utils/observable';

interface Sums {
  /** Names what they come to together; without it that isn't shown. */
  total?: TextKey;
}

/** What a programme pays. */
export const programmeRows = (programme: Programme, { total }: Sums): KeyValue[] => {
  const money = (sum: number) => `${formatMoney(sum)} VNĐ`;
  return [
    ...programme.items.map(([code, sum]) => ({ t: itemTitle(code), value: money(sum) })),
    ...(total ? [{ t: total, value: money(sumOf(programmeItems(programme))) }] : []),
  ];
};

export const ProgrammeSums = ({ programme, ...sums }: Sums & { programme: Programme }) => (
  <Rows rows={programmeRows(programme, sums)} />
);

/** One of a few programmes. A touch on the chosen one takes the choice away. */
export function Programmes({
  of,
  among,
  ...sums
}: Sums & { of: RecordValue<{ programme: string }>; among: readonly Programme[] }) {
  const chosen = useValue(of, order => order.programme);
  return among.map((programme, i) => {
    const isChosen = programme.code === chosen;
    return (
      <Fragment key={programme.code}>
        <TickBox
          radio
          t={programme.title}
          value={isChosen}
          stands={i === 0 ? pathOf(of, 'programme') : undefined}
          onChange={() => of.merge({ programme: isChosen ? '' : programme.code })}
        />
        {isChosen && (
          <UnderTick>
            <ProgrammeSums programme={programme} {...sums} />
          </UnderTick>
        )}
      </Fragment>
    );
  });
}
