import { extendStore } from './createStore';
import * as cart from './order/cart';
import * as changedOrders from './order/changedOrders';
import * as kakaoPay from './order/kakaoPay';
import { defaultMyOrderFilter } from './order/myOrderFilters';
import * as orderLists from './order/orderLists';
import { orderState } from './order/orderState';
import * as payments from './order/payments';
import * as prices from './order/prices';
import * as registration from './order/registration';

/**
 * The cart and the user's orders. The fields are listed in `orderState`, the operations stand in the modules beside
 * it. Nothing is kept on the device: the backend has the registered orders.
 */
export const OrderStore = extendStore(orderState, {
  ...cart,
  ...prices,
  ...registration,
  ...payments,
  ...kakaoPay,
  ...orderLists,
  ...changedOrders,
  resetMyInfoOrderListParams: () => orderState.setMyInfoOrderListParams(defaultMyOrderFilter),
});
