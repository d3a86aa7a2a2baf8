import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ButtonBase } from '../../../components/ButtonBase';
import { showFieldError, firstFieldError } from '../../../components/fieldErrors';
import { TextField } from '../../../components/TextField';
import { type WithPeople, type PeopleForm, peopleUpTo } from '../../../forms/people';
import { PeopleProgress, PeopleSheet } from '../../../forms/PeopleSheet';
import { type TextKey, useT } from '../../../i18n/language';
import { modalController } from '../../../platform/modalController';
import { pathOf, type ObservableRecord, useValue } from '../../../utils/observable';

interface PeopleFieldProps<T extends WithPeople> {
  of: ObservableRecord<T>;
  form: PeopleForm<T>;
  /** Label of the field; without it, the field has an icon. */
  label?: TextKey;
  /** The placeholder; by default "Nhập" ("Enter") followed by the label. */
  placeholder?: TextKey;
  /** How many digits the number of people may have. */
  digits: number;
  /** Text of the button that opens the list of people. */
  listButton?: TextKey;
  /** Why the product doesn't allow this number of people. The list can't be opened while there is a fault. */
  fault?: TextKey;
  /** Further fields, below the number of people. */
  children?: ReactNode;
}

/** How many people are covered, and who. A lower number drops the last ones; `named` keeps them in case it rises. */
export function PeopleField<T extends WithPeople>({
  of,
  form,
  label,
  placeholder: hint,
  digits,
  listButton = 'InfoInsuredPeople',
  fault,
  children,
}: PeopleFieldProps<T>) {
  const t = useT();
  const order: ObservableRecord<WithPeople> = of;
  const count = useValue(order, ({ people = [] }) => people.length);
  /** The people named so far. While 12 is edited to 13 the field briefly holds 1, which would drop eleven of them. */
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
  // A fault in a person's data is corrected in the list, but the number of people has to be right first.
  const showFirstError = useEffectEvent((text: string) => (fault ? showFieldError(of, 'people', text) : void open()));
  useEffect(
    () => firstFieldError.on(now => now?.of === of && /^people\.\d/.test(now.path) && showFirstError(now.text)),
    [of],
  );

  return (
    <>
      <TextField
        value={count ? String(count) : ''}
        fieldPaths={[pathOf(order, 'people')]}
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
          <ButtonBase type="primary" t={listButton} onPress={() => void open()} />
        </>
      )}
    </>
  );
}
