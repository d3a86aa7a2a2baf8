import { useWindowDimensions } from 'react-native';
import { ButtonBase } from '../../components/ButtonBase';
import { say } from '../../components/feedback';
import { Row } from '../../components/Row';
import { cartStore } from '../../stores/cartStore';
import type { Deeds, useDeed } from './deeds';

/** What can be done with the ticked order. */
export function CartActions({ deeds, run, busy }: { deeds: Deeds } & ReturnType<typeof useDeed>) {
  const isLow = useWindowDimensions().height < 500;
  const press = (deed: Deeds[number]) => {
    const order = cartStore.currentObj.get();
    if (order) void run(deed, order);
    else if (deed.needsOrder) void say(deed.needsOrder());
  };
  const buttons = deeds.map(deed => (
    <ButtonBase key={deed.t} type={deed.type} t={deed.t} disabled={busy} onPress={() => press(deed)} />
  ));
  // Below each other they would leave no room for the orders.
  return isLow ? <Row>{buttons}</Row> : buttons;
}
