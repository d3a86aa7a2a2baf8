import { pathOf } from '../../utils/observable';
import { type Bound, useBound } from '../binding';
import { DropdownField } from './DropdownField';
import type { PickBoxProps } from './PickBox';

type SelectFieldProps<T extends object> = Bound<T, string> & PickBoxProps & { options: readonly string[] };

/** A choice from a few texts. */
export function SelectField<T extends object>({ of, name, value, onChange, options, ...box }: SelectFieldProps<T>) {
  const [text, setText] = useBound({ of, name, value, onChange } as Bound<T, string>);
  return (
    <DropdownField
      fieldPaths={[of && pathOf(of, String(name))]}
      {...box}
      showsTextAsIs
      search={false}
      text={text ?? ''}
      entries={options.map(Text => ({ Text, Value: Text }))}
      onChange={option => setText(option.Text)}
    />
  );
}
