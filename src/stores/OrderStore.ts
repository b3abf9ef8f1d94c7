import { extendStore } from './createStore';
import * as abandonedOrders from './order/abandonedOrders';
import * as allOrders from './order/allOrders';
import * as cardPayments from './order/cardPayments';
import * as cart from './order/cart';
import { checkCartPayment } from './order/checkCartPayment';
import * as kakaoPayDirect from './order/kakaoPayDirect';
import * as kakaoPayPage from './order/kakaoPayPage';
import * as kakaoPaySubscription from './order/kakaoPaySubscription';
import * as myInfoOrders from './order/myInfoOrders';
import * as orderCounts from './order/orderCounts';
import { orderState } from './order/orderState';
import * as orderUpdates from './order/orderUpdates';
import * as pagedOrders from './order/pagedOrders';
import { getOrdersToPay } from './order/pay';
import { isPaid } from './order/paymentResponse';
import * as prices from './order/prices';
import * as registration from './order/registration';

/**
 * The cart and the user's orders. Start-up code imports the separate modules instead, because this store would delay
 * the start.
 */
export const OrderStore = extendStore(orderState, {
  ...cart,
  ...prices,
  ...registration,
  ...abandonedOrders,
  checkCartPayment,
  isPaid,
  getOrdersToPay,
  ...cardPayments,
  ...kakaoPaySubscription,
  ...kakaoPayPage,
  ...kakaoPayDirect,
  ...allOrders,
  ...pagedOrders,
  ...myInfoOrders,
  ...orderCounts,
  ...orderUpdates,
});
