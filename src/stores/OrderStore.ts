import { extendStore } from './createStore';
import * as cart from './order/cart';
import * as gatewayPayments from './order/gatewayPayments';
import { isCartPaid } from './order/isCartPaid';
import * as kakaoPay from './order/kakaoPay';
import { defaultMyOrderFilter } from './order/myOrderFilters';
import * as orderLists from './order/orderLists';
import { orderState } from './order/orderState';
import * as changedOrders from './order/orderUpdates';
import { getOrdersToPay, isPaid } from './order/pay';
import * as prices from './order/prices';
import * as registration from './order/registration';

/**
 * The cart and the user's orders. The fields are in `orderState`, the methods in the modules beside it. Nothing is
 * persisted: the backend has the registered orders.
 *
 * Code that runs before the first products are shown imports those modules directly, because this store would delay the
 * start.
 */
export const OrderStore = extendStore(orderState, {
  ...cart,
  ...prices,
  ...registration,
  isCartPaid,
  isPaid,
  getOrdersToPay,
  ...gatewayPayments,
  ...kakaoPay,
  ...orderLists,
  ...changedOrders,
  resetMyInfoOrderListParams: () => orderState.setMyInfoOrderListParams(defaultMyOrderFilter),
});
