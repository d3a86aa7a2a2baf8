import { ButtonBase } from '../../components/ButtonBase';
import { say } from '../../components/feedback';
import { cartStore } from '../../stores/cartStore';
import { type Deeds, useDeed } from './deeds';

/** What can be done with the ticked order. */
export function CartActions({ deeds }: { deeds: Deeds }) {
  const { run, busy } = useDeed();
  const press = (deed: Deeds[number]) => {
    const order = cartStore.currentObj.get();
    if (order) void run(deed, order);
    else if (deed.needsOrder) void say(deed.needsOrder());
  };
  return deeds.map(deed => (
    <ButtonBase key={deed.t} type={deed.type} t={deed.t} disabled={busy} onPress={() => press(deed)} />
  ));
}
