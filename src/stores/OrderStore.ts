import { extendStore } from './createStore';
import * as cart from './orders/cart';
import { defaultMyOrderFilter } from './orders/myOrderFilters';
import * as orderLists from './orders/orderLists';
import { orderState } from './orders/orderState';
import * as prices from './orders/prices';

/**
 * The cart and the user's orders. The fields are listed in `orderState`, the operations stand in the modules beside
 * it. Nothing is kept on the device: the backend has the registered orders.
 */
export const OrderStore = extendStore(orderState, {
  ...cart,
  ...prices,
  ...orderLists,
  resetMyInfoOrderListParams: () => orderState.setMyInfoOrderListParams(defaultMyOrderFilter),
});
