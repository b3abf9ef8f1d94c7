import { extendStore } from './createStore';
import * as allOrders from './order/allOrders';
import * as cart from './order/cart';
import * as gatewayPayments from './order/gatewayPayments';
import { isCartPaid } from './order/isCartPaid';
import * as kakaoPay from './order/kakaoPay';
import * as myInfoOrders from './order/myInfoOrders';
import { defaultMyOrderFilter } from './order/myOrderFilters';
import * as orderCounts from './order/orderCounts';
import { orderState } from './order/orderState';
import * as changedOrders from './order/orderUpdates';
import * as pagedOrders from './order/pagedOrders';
import { getOrdersToPay, isPaid } from './order/pay';
import * as prices from './order/prices';
import * as registration from './order/registration';

/**
 * The cart and the user's orders. The fields are listed in `orderState`, the operations stand in the modules beside
 * it. Nothing is kept on the device: the backend has the registered orders.
 *
 * What runs before the first products imports those modules instead: nobody buys so early, and this is a lot to load.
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
  ...allOrders,
  ...pagedOrders,
  ...myInfoOrders,
  ...orderCounts,
  ...changedOrders,
  resetMyInfoOrderListParams: () => orderState.setMyInfoOrderListParams(defaultMyOrderFilter),
});
