import { type RefObject, useEffect } from 'react';
import { observable, type FieldPath, pathOf, useValue } from '../utils/observable';
import { type Control, useLead } from './focus';

interface PointedAt {
  /** The record that the form fills in. */
  of: object;
  /** The field's name in it, or a path such as "people.2.ho_ten". */
  field: string;
  /** What is wrong there. */
  text: string;
}

/** The field where the person who was stopped has to go on. */
export const pointedAt = observable<PointedAt | undefined>(undefined);

const valueAt = (record: object, path: string): unknown =>
  path.split('.').reduce<unknown>((value, name) => (value as Record<string, unknown> | undefined)?.[name], record);

let stopWatching = () => {};

/** Leads to a field: it comes into sight, takes the focus and says what is wrong until it is changed. */
export function pointAt(of: object, field: string, text: string): void {
  stopWatching();
  const { of: record, path } = pathOf(of as FieldPath['of'], field);
  const before = valueAt(record.get(), path);
  stopWatching = record.on(now => {
    // A record that was emptied begins anew.
    if (valueAt(now, path) === before && Object.keys(now).length) return;
    stopWatching();
    pointedAt.set(undefined);
  });
  pointedAt.set({ of: record, field: path, text });
}

/** Where the value of a field lies, which may be a text and its code; nothing, where no record holds it. */
export type FieldPaths = readonly (FieldPath | undefined)[];

/** What is wrong with the field that stands there. Whoever is led to it finds `control`. */
export function useFault(control: RefObject<Control | null>, at: FieldPaths): string | undefined {
  const lead = useLead();
  const fault = useValue(pointedAt, now =>
    now && at.some(field => field?.of === now.of && field.path === now.field) ? now : undefined,
  );
  useEffect(() => {
    if (!fault) return undefined;
    lead(control.current);
    return () => {
      // The form was left.
      if (pointedAt.get() === fault) pointedAt.set(undefined);
    };
  }, [fault, control, lead]);
  return fault?.text;
}
