import { useWindowDimensions } from 'react-native';
import { ButtonBase } from '../../components/ButtonBase';
import { say } from '../../components/feedback';
import { Row } from '../../components/Row';
import { cartStore } from '../../stores/cartStore';
import type { CartButtons, useCartAction } from './actions';

/** The buttons for the ticked order. */
export function CartActions({ actions, run, busy }: { actions: CartButtons } & ReturnType<typeof useCartAction>) {
  const isLow = useWindowDimensions().height < 500;
  const press = (action: CartButtons[number]) => {
    const order = cartStore.currentObj.get();
    if (order) void run(action, order);
    else if (action.noOrderText) void say(action.noOrderText());
  };
  const buttons = actions.map(action => (
    <ButtonBase key={action.t} type={action.type} t={action.t} disabled={busy} onPress={() => press(action)} />
  ));
  // On a low screen, stacked buttons would leave no room for the orders.
  return isLow ? <Row>{buttons}</Row> : buttons;
}
