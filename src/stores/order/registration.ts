import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { isSuccess } from '../../net/unwrap';
import { newId } from '../../platform/newId';
import { cancelAbandonedOrders } from './abandonedOrders';
import { ensureOrdersRequestedSince } from './allOrders';
import { deviceOrderIds } from './deviceOrderIds';
import { findPaidOnOtherDevice } from './isCartPaid';
import { mergeDeep } from './mergeDeep';
import { orderState } from './orderState';

const isAmong = (orders: readonly Order[]) => {
  const ids = new Set(orders.map(({ _id }) => _id));
  return ({ _id }: Order) => ids.has(_id);
};

/** The entries that were sent and never confirmed. */
const unconfirmed = {
  ids: new Set<string | undefined>(),
  /** Since when nobody knows what the backend has of them, by `performance.now()`. */
  since: 0,
  add(orders: readonly Order[]) {
    this.since = performance.now();
    for (const { _id } of orders) this.ids.add(_id);
  },
  delete(orders: readonly Order[]) {
    for (const { _id } of orders) this.ids.delete(_id);
  },
};

/** The next run sends the cart again: another phone may have given up an order of it. */
export const invalidateCartRegistration = () => unconfirmed.add(orderState.currentUserOrdersList);

/** Finds out which unconfirmed entries don't have to be sent again. Returns whether the backend has told. */
async function refreshUnconfirmed(): Promise<boolean> {
  // Sent again, an order is new to the backend, which would sell it once more after another phone has paid for it. Other
  // phones may have bought as well since then.
  const since = Math.max(unconfirmed.since, performance.now() - timeouts.largeResponse);
  if (!(await ensureOrdersRequestedSince(since))) return false;
  // The backend has given the others up, and nobody will pay for them: sent again, they would wait for that.
  unconfirmed.delete(orderState.loadedUserOrdersList.filter(({ status }) => status === 'pre-pay'));
  unconfirmed.delete(await findPaidOnOtherDevice());
  return true;
}

/**
 * The entry as it is now, with what the backend made of the fields that nobody has changed since it was sent. Sent again,
 * it is as old as before.
 */
const mergeStoredCartItem = (currentCartItem: Order, sent: Order, stored: Order): Order => ({
  ...currentCartItem,
  ...Object.fromEntries(
    (Object.keys(stored) as (keyof Order)[])
      .filter((field) => currentCartItem[field] === sent[field])
      .map((field) => [field, mergeDeep(currentCartItem[field], stored[field])]),
  ),
  createdAt: currentCartItem.createdAt ?? stored.createdAt,
});

/** Sends the new entries. They stand first in the cart from then on. */
async function registerNew(sent: readonly Order[]) {
  deviceOrderIds.add(sent.map(({ _id }) => _id!));
  const response = await BackendApis.registerOrders(sent);
  const isAccepted = isSuccess(response);
  const stored = (isAccepted && onlyRecords(response.data)) || [];
  unconfirmed.add(sent);
  // Who accepts the orders need not give them back.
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
 * Puts what was registered at the head of the user's orders. One that is known as paid stays paid, whatever the cart still
 * says of it.
 */
async function replaceInOrders(registered: readonly Order[]) {
  const isPaid = isAmong(orderState.loadedUserOrdersList.filter(({ payedAt }) => payedAt));
  const unpaid = registered.filter((order) => !isPaid(order));
  const isUnpaid = isAmong(unpaid);
  const otherOrders = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  orderState.setLoadedUserOrdersList([...unpaid, ...otherOrders]);
  const shouldKeep = isAmong([...unpaid, ...orderState.currentUserOrdersList]);
  const cancelled = await cancelAbandonedOrders(registered, shouldKeep);
  // Another checkout may be open below with one of them, and sends it again when the user returns.
  if (cancelled.length) unconfirmed.add(cancelled);
}

async function registerCart() {
  const isRetry = orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.ids.has(_id));
  if (isRetry && !(await refreshUnconfirmed())) return;

  const cart = orderState.currentUserOrdersList;
  const isRegistered = isAmong(cart.filter(({ _id }) => _id && !unconfirmed.ids.has(_id)));
  const hasOption = ({ selectedOption }: Order) => Object.keys(selectedOption ?? {}).length > 0;
  if (!cart.every((cartItem) => isRegistered(cartItem) || hasOption(cartItem)))
    throw new Error('selected option is missing');

  // By its id each entry is found again, whatever happens to the cart until the answer comes.
  orderState.setCurrentUserOrdersList(
    cart.map((cartItem) => ({ ...cartItem, _id: cartItem._id ?? newId(), status: 'pre-pay' })),
  );
  const cartSnapshot = orderState.currentUserOrdersList.map((cartItem) => ({ ...cartItem }));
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

let latestRun: Promise<void> = Promise.resolve();

/**
 * Makes the entries of the cart unpaid orders of the backend, and gives up older unpaid orders of the same products.
 * Answers whether the backend knows them all now; the next run sends the others again. Fails when an entry has no
 * option. The runs wait for each other: two at once would register an entry twice.
 */
export async function registerOrders(): Promise<boolean> {
  orderState.setFinishedRegisteringOrders(false);
  const run = latestRun.catch(() => {}).then(registerCart);
  latestRun = run;
  await run;
  if (run === latestRun) orderState.setFinishedRegisteringOrders(true);
  return !orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.ids.has(_id));
}
