import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../data/icons';
import { type TextKey, useT } from '../../i18n/language';
import { yearsAround } from '../../utils/dates';
import { BaseText } from '../BaseText';
import { ButtonBase } from '../ButtonBase';
import { Metrics, ofWidth } from '../metrics';
import { ModalBackdrop } from '../ModalBackdrop';
import { colors, radius, shadows, space } from '../theme';
import { formatPicked, daysIn, type Part, type Pattern, type Picked, readPicked, turnWheel } from './dates';
import { Wheel } from './Wheel';

interface Kind {
  pattern: Pattern;
  wheels: readonly Part[];
  title: readonly TextKey[];
  /** The card's width, as a fraction of the window's. */
  cardWidth: number;
  icon: IconName;
}

/** The kinds of `DateField`. */
export const kinds = {
  day: {
    pattern: 'DD/MM/YYYY',
    wheels: ['day', 'month', 'year'],
    title: ['choose', 'day_month_year'],
    cardWidth: 0.85,
    icon: 'date',
  },
  month: { pattern: 'MM/YYYY', wheels: ['month', 'year'], title: ['choose_month_year'], cardWidth: 0.6, icon: 'date' },
  year: { pattern: 'YYYY', wheels: ['year'], title: ['year'], cardWidth: 0.5, icon: 'date' },
  time: { pattern: 'HH:mm', wheels: ['hour', 'minute'], title: ['choose_gio_phut'], cardWidth: 0.6, icon: 'time' },
  moment: {
    pattern: 'DD/MM/YYYY HH:mm',
    wheels: ['day', 'month', 'year', 'hour', 'minute'],
    title: ['choose', 'day_month_year'],
    cardWidth: 0.7,
    icon: 'date',
  },
} satisfies Record<string, Kind>;
export type DateKind = keyof typeof kinds;

const titles: Record<Part, TextKey> = { day: 'ngay', month: 'month', year: 'year', hour: 'gio', minute: 'phut' };
const upTo = (last: number, first = 0) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** The year wheel extends to the field's year, but not beyond these limits: a year outside them is a typing error. */
const [FIRST_YEAR, LAST_YEAR] = [1900, 2150];

/** The years to choose from: how many before and after the current one. */
export type YearSpan = readonly [back: number, ahead: number];

interface WheelSheetProps {
  kind: DateKind;
  /** The day or time at which the wheels start; now, if the text contains none. */
  opensAt: string;
  years?: YearSpan;
  onDone: (text: string) => void;
  onClose: () => void;
}

/** A wheel picker on a card; only its button returns the chosen value. */
export function WheelSheet({ kind, opensAt, years: [back, ahead] = [70, 99], onDone, onClose }: WheelSheetProps) {
  const t = useT();
  const { pattern, wheels, title, cardWidth }: Kind = kinds[kind];
  const [start] = useState(() => readPicked(opensAt, pattern, new Date()));
  const [years] = useState(() => {
    const usual = yearsAround(back, ahead);
    return upTo(
      Math.max(usual.at(-1)!, Math.min(start.year, LAST_YEAR)),
      Math.min(usual[0]!, Math.max(start.year, FIRST_YEAR)),
    );
  });
  const [picked, setPicked] = useState(() =>
    turnWheel(start, 'year', Math.max(years[0]!, Math.min(years.at(-1)!, start.year))),
  );
  // The middle rows of wheels that are still turning, so that the button never returns an earlier row.
  const turning = useRef<Partial<Picked>>({});

  const rows: Record<Part, readonly number[]> = {
    day: upTo(daysIn(picked.month, picked.year), 1),
    month: upTo(12, 1),
    year: years,
    hour: upTo(23),
    minute: upTo(59),
  };
  const done = () => {
    const shown = wheels.reduce(
      (values, part) => turnWheel(values, part, turning.current[part] ?? values[part]),
      picked,
    );
    onDone(formatPicked(shown, pattern));
  };
  const heading = title.map(t).join(' ');

  return (
    <ModalBackdrop onClose={onClose} dialogLabel={heading}>
      <View style={styles.above} />
      <View style={[styles.card, { width: cardWidth * Metrics.screenWidth }]}>
        <BaseText role="heading" aria-level={2} txt={heading} type="body" bold textAlign="center" />
        <View style={styles.wheels}>
          {wheels.map(part => (
            <Wheel
              key={part}
              title={t(titles[part])}
              untitled={wheels.length === 1}
              rows={rows[part]}
              value={picked[part]}
              show={row => String(row).padStart(part === 'hour' || part === 'minute' ? 2 : 0, '0')}
              onTurning={row => {
                turning.current[part] = row;
              }}
              onChange={row => {
                delete turning.current[part];
                setPicked(now => turnWheel(now, part, row));
              }}
            />
          ))}
        </View>
        <ButtonBase type="submit" t="completed_" onPress={done} containerStyle={styles.done} />
      </View>
      <View style={styles.below} />
    </ModalBackdrop>
  );
}

const styles = StyleSheet.create({
  above: { flexBasis: 200 + 0.05 * Metrics.screenHeight, flexShrink: 1, pointerEvents: 'none' },
  below: { flex: 1, pointerEvents: 'none' },
  card: {
    alignSelf: 'center',
    paddingTop: space.side,
    paddingBottom: space.section,
    borderRadius: radius.card,
    backgroundColor: colors.white,
    boxShadow: shadows.float,
  },
  wheels: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: space.side,
    justifyContent: 'space-evenly',
    marginTop: space.side,
    marginBottom: space.section,
  },
  done: { alignSelf: 'center', minWidth: '50%', minHeight: ofWidth(0.1056) },
});
