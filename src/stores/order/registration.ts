import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { isSuccess } from '../../net/unwrap';
import { newId } from '../../platform/newId';
import { userState } from '../user/userState';
import { cancelAbandonedOrders, findAbandonedOrders } from './abandonedOrders';
import { ensureOrdersRequestedSince } from './allOrders';
import { findPaidOnOtherDevice } from './checkCartPayment';
import { deviceOrderIds } from './deviceOrderIds';
import { mergeDeep } from './mergeDeep';
import { orderState } from './orderState';

const isAmong = (orders: readonly Order[]) => {
  const ids = new Set(orders.map(({ _id }) => _id));
  return ({ _id }: Order) => ids.has(_id);
};

/** The id of the member who registered the order, by order id. */
const memberIds = new Map<string | undefined, string>();

/** Removes another member's order ids from the cart, because the backend wouldn't accept a payment for these orders. */
function forgetOrdersOfPreviousMember() {
  const { isGuest, userId } = userState;
  const isOfPreviousMember = ({ _id }: Order) => (memberIds.get(_id) ?? userId) !== userId;
  const cart = orderState.currentUserOrdersList;
  if (isGuest || !cart.some(isOfPreviousMember)) return;
  orderState.setCurrentUserOrdersList(
    cart.map((cartItem) =>
      isOfPreviousMember(cartItem)
        ? { ...cartItem, _id: undefined, addressInfo: undefined }
        : cartItem,
    ),
  );
}

/** Ids of orders that may be missing in the backend. */
const unconfirmed = {
  ids: new Set<string | undefined>(),
  /** When an id was last added, as a `performance.now()` time. */
  since: 0,
  add(orders: readonly Order[]) {
    this.since = performance.now();
    for (const { _id } of orders) this.ids.add(_id);
  },
  delete(orders: readonly Order[]) {
    for (const { _id } of orders) this.ids.delete(_id);
  },
};

/**
 * Call this function after the backend has refused the orders in the cart. `registerOrders` then checks which of these
 * orders the backend has, and sends the others again.
 */
export const invalidateCartRegistration = () => unconfirmed.add(orderState.currentUserOrdersList);

/**
 * Ids of abandoned orders. If the user returns to a checkout with such an order, the order gets a new id, because the
 * backend may still cancel the old one.
 */
const abandonedIds = new Set<string | undefined>();

/** Returns a new id if the order has none or was abandoned. The selected coupon then belongs to the new id. */
function ensurePayableId({ _id }: Order) {
  if (_id && !abandonedIds.has(_id)) return _id;
  const replacement = newId();
  const coupon = orderState.selectedCouponInfo;
  if (_id && coupon.orderId === _id) coupon.orderId = replacement;
  return replacement;
}

/** Checks which of the unconfirmed orders the backend has. Returns `false` if the orders fail to load. */
async function refreshUnconfirmed(): Promise<boolean> {
  // The list of orders must be recent. Otherwise, an order that another device has paid for would be sent again.
  const since = Math.max(unconfirmed.since, performance.now() - timeouts.largeResponse);
  if (!(await ensureOrdersRequestedSince(since))) return false;
  // The app must not register an order again if another device has paid for the product. The user could pay twice.
  unconfirmed.delete(orderState.loadedUserOrdersList.filter(({ status }) => status === 'pre-pay'));
  unconfirmed.delete(await findPaidOnOtherDevice());
  return true;
}

/** Merges the backend's response into a cart item. Keeps fields that the user has changed during the request. */
const mergeStoredCartItem = (currentCartItem: Order, sent: Order, stored: Order): Order => ({
  ...currentCartItem,
  ...Object.fromEntries(
    (Object.keys(stored) as (keyof Order)[])
      .filter((field) => currentCartItem[field] === sent[field])
      .map((field) => [field, mergeDeep(currentCartItem[field], stored[field])]),
  ),
  createdAt: currentCartItem.createdAt ?? stored.createdAt,
});

/** Registers new cart items, and moves them to the start of the cart. */
async function registerNew(sent: readonly Order[]) {
  deviceOrderIds.add(sent.map(({ _id }) => _id!));
  const response = await BackendApis.registerOrders(sent);
  const isAccepted = isSuccess(response);
  const stored = (isAccepted && onlyRecords(response.data)) || [];
  unconfirmed.add(sent);
  unconfirmed.delete(isAccepted && !stored.length ? sent : stored);
  const cart = orderState.currentUserOrdersList.map((currentCartItem) => {
    const [before, after] = [sent, stored].map((list) =>
      list.find(({ _id }) => _id === currentCartItem._id),
    );
    return before && after ? mergeStoredCartItem(currentCartItem, before, after) : currentCartItem;
  });
  const isNew = isAmong(sent);
  orderState.setCurrentUserOrdersList([
    ...cart.filter(isNew),
    ...cart.filter((cartItem) => !isNew(cartItem)),
  ]);
}

/**
 * Adds the registered orders to the list of orders, and cancels abandoned orders. Orders that are already paid stay
 * paid, even if they are still in the cart.
 */
async function replaceInOrders(registered: readonly Order[]) {
  const isPaid = isAmong(orderState.loadedUserOrdersList.filter(({ payedAt }) => payedAt));
  const unpaid = registered.filter((order) => !isPaid(order));
  const isUnpaid = isAmong(unpaid);
  const otherOrders = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  orderState.setLoadedUserOrdersList([...unpaid, ...otherOrders]);
  const shouldKeep = isAmong([...unpaid, ...orderState.currentUserOrdersList]);
  const abandonedOrders = await findAbandonedOrders(registered, shouldKeep);
  for (const { _id } of abandonedOrders) abandonedIds.add(_id);
  // Not awaited, because checkout would have to wait.
  cancelAbandonedOrders(abandonedOrders);
}

async function registerCart() {
  const isRetry = orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.ids.has(_id));
  if (isRetry && !(await refreshUnconfirmed())) return;

  const cart = orderState.currentUserOrdersList;
  const isRegistered = isAmong(
    cart.filter(({ _id }) => _id && !unconfirmed.ids.has(_id) && !abandonedIds.has(_id)),
  );
  const hasOption = ({ selectedOption }: Order) => Object.keys(selectedOption ?? {}).length > 0;
  if (!cart.every((cartItem) => isRegistered(cartItem) || hasOption(cartItem)))
    throw new Error('selected option is missing');

  // The ids identify the cart items in the response, even if the cart changes during the request.
  orderState.setCurrentUserOrdersList(
    cart.map((cartItem) => ({ ...cartItem, _id: ensurePayableId(cartItem), status: 'pre-pay' })),
  );
  const cartSnapshot = orderState.currentUserOrdersList.map((cartItem) => ({ ...cartItem }));
  if (!userState.isGuest) for (const { _id } of cartSnapshot) memberIds.set(_id, userState.userId);
  const newOrders = cartSnapshot.filter((order) => !isRegistered(order));
  const registeredOrders = cartSnapshot.filter(isRegistered);
  if (newOrders.length) await registerNew(newOrders);

  const cartById = new Map(
    orderState.currentUserOrdersList.map((cartItem) => [cartItem._id, cartItem]),
  );
  await replaceInOrders(
    [...newOrders, ...registeredOrders].map((order) => cartById.get(order._id) ?? order),
  );
}

/**
 * The latest call of `registerOrders`. The next call waits for it. Otherwise, the next call could return `true` before
 * the cart is registered.
 */
let latestRun: Promise<void> = Promise.resolve();

/**
 * Registers the cart as unpaid orders, and cancels abandoned orders of the same products. Returns whether the backend
 * has confirmed the whole cart.
 */
export async function registerOrders(): Promise<boolean> {
  orderState.setFinishedRegisteringOrders(false);
  // Must run before the first `await`. Otherwise, checkout could still use the old order ids.
  forgetOrdersOfPreviousMember();
  const run = latestRun.catch(() => {}).then(registerCart);
  latestRun = run;
  await run;
  if (run === latestRun) orderState.setFinishedRegisteringOrders(true);
  return !orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.ids.has(_id));
}
