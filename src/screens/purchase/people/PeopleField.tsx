import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ButtonBase } from '../../../components/ButtonBase';
import { pointAt, pointedAt } from '../../../components/faults';
import { TextField } from '../../../components/TextField';
import { type TextKey, useT } from '../../../i18n/language';
import { modalController } from '../../../platform/modalController';
import { pathOf, type RecordValue, useValue } from '../../../utils/observable';
import { type Insured, type PeopleForm, peopleUpTo } from '../../../forms/people';
import { PeopleProgress, PeopleSheet } from '../../../forms/PeopleSheet';

interface PeopleFieldProps<T extends Insured> {
  of: RecordValue<T>;
  form: PeopleForm<T>;
  /** Names the field; without it, an icon does. */
  label?: TextKey;
  /** Says that a number is wanted; without it, the label does. */
  t?: TextKey;
  /** How many digits the number may have. */
  digits: number;
  /** Opens the list. */
  button?: TextKey;
  /** Why the product doesn't take that number: nobody is named as long as it is so. */
  fault?: TextKey;
  /** What has to be said of them besides, before they are named. */
  children?: ReactNode;
}

/** How many are covered, and who. The number is that of the list; another one keeps those who were named. */
export function PeopleField<T extends Insured>({
  of,
  form,
  label,
  t: hint,
  digits,
  button = 'InfoInsuredPeople',
  fault,
  children,
}: PeopleFieldProps<T>) {
  const t = useT();
  const order: RecordValue<Insured> = of;
  const count = useValue(order, ({ people = [] }) => people.length);
  /** Whoever turns 12 into 13 types a 1 in between. */
  const named = useRef(order.get().people ?? []);
  const setCount = (typed: string) => {
    const { people = [] } = order.get();
    named.current = [...people, ...named.current.slice(people.length)];
    order.merge({ people: peopleUpTo(Number(typed.replace(/\D/g, '').slice(0, digits)), named.current) });
  };

  const isOpen = useRef(false);
  const open = useEffectEvent(async () => {
    if (isOpen.current) return;
    isOpen.current = true;
    await modalController.open<void>(close => <PeopleSheet of={of} form={form} onClose={close} />);
    isOpen.current = false;
  });
  // A fault in the list is put right there, once the number is right.
  const lead = useEffectEvent((text: string) => (fault ? pointAt(of, 'people', text) : void open()));
  useEffect(() => pointedAt.on(now => now?.of === of && /^people\.\d/.test(now.field) && lead(now.text)), [of]);

  return (
    <>
      <TextField
        value={count ? String(count) : ''}
        at={[pathOf(order, 'people')]}
        onChange={setCount}
        t={label}
        placeholder={hint ? t(hint) : true}
        icon={label ? undefined : 'combinedPersonal'}
        error={fault && t(fault)}
        inputMode="numeric"
      />
      {children}
      {count > 0 && !fault && (
        <>
          <PeopleProgress of={order} required={form.required} />
          <ButtonBase type="primary" t={button} onPress={() => void open()} />
        </>
      )}
    </>
  );
}
