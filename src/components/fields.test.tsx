import { render, screen, userEvent } from '@testing-library/react-native';
import { Profiler } from 'react';
import { recordValue } from '../utils/observable';
import { CodeField } from './AccountParts';
import { TextField } from './TextField';
import { TickBox } from './TickBox';

interface Order {
  name: string;
  plate: string;
  isNew: boolean;
}

test('a field works on its place in the record, and a key press draws no other field', async () => {
  const order = recordValue<Order>();
  order.merge({ plate: '29X3' });
  const drawn = jest.fn();
  await render(
    <>
      <TextField of={order} name="plate" label="Plate" placeholder />
      <Profiler id="other" onRender={drawn}>
        <TextField of={order} name="name" label="Name " placeholder />
        <TickBox of={order} name="isNew" text="No plate yet" />
      </Profiler>
    </>,
  );
  drawn.mockClear();
  const user = userEvent.setup();
  await user.type(screen.getByLabelText('Plate'), '12');
  expect(order.get()).toEqual({ plate: '29X312' });
  expect(drawn).not.toHaveBeenCalled();

  expect(screen.getByPlaceholderText('Nhập Name')).toBe(screen.getByLabelText('Name'));
  await user.press(screen.getByRole('checkbox', { name: 'No plate yet', checked: false }));
  await user.press(screen.getByRole('checkbox', { name: 'No plate yet', checked: true }));
  expect(order.get().isNew).toBe(false);
});

test('a touch on a digit of a one-time code takes it away with those after it', async () => {
  const changed = jest.fn();
  await render(<CodeField length={4} label="Code" onChange={changed} />);
  const user = userEvent.setup();
  await user.paste(screen.getByLabelText('Code'), ' 12 345');
  expect(changed).toHaveBeenLastCalledWith('1234');
  await user.press(screen.getByText('2', { includeHiddenElements: true }));
  expect(changed).toHaveBeenLastCalledWith('1');
});
