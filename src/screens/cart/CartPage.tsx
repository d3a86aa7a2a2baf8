import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { Page } from '../../components/Page';
import { PagedList } from '../../components/PagedList';
import { api } from '../../stores/api';
import { type CartRow, cartStore } from '../../stores/cartStore';
import { useValue } from '../../utils/observable';
import { actions, useCartAction } from './actions';
import { CartActions } from './CartActions';
import { OrderRow, tickedCard } from './OrderRow';

const keyOf = (order: CartRow) => String(order.pr_key);
const renderRow = (order: CartRow) => <OrderRow order={order} />;
const list = {
  ...cartStore.list,
  /** People pull it down to see what has changed: whatever they tick then is checked anew. */
  reload() {
    cartStore.untick();
    return cartStore.list.reload();
  },
};

/** The orders that wait to be paid; of these one can be ticked. */
export function CartPage() {
  const isManager = useValue(api.isManager);
  const isTicked = useValue(cartStore.currentObj, Boolean);
  const hasOrders = useValue(cartStore.list.rows, rows => rows.length > 0);
  // what a cart shows that didn't come anew may be paid
  const isOld = useValue(cartStore.list.failed, Boolean);
  // Not in `CartActions`, which goes when the order is no longer ticked: the action may still be running.
  const work = useCartAction();
  const isOpen = useIsFocused();
  useEffect(() => {
    void cartStore.list.start();
  }, []);
  useEffect(() => {
    const { rows, failed, reload, start } = cartStore.list;
    if (isOpen && failed.get()) void (rows.get().length ? reload() : start());
  }, [isOpen]);
  const offered = isManager ? actions.staff : isTicked && actions.customer;
  return (
    <Page
      t="gio_hang"
      onBack={null}
      scrolls={false}
      table
      footer={hasOrders && offered && <CartActions actions={offered} run={work.run} busy={work.busy || isOld} />}
    >
      <PagedList list={list} keyOf={keyOf} renderRow={renderRow} follow={tickedCard} />
    </Page>
  );
}
