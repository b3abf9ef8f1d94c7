import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import { timeouts } from '../../net/timeouts';
import { isSuccess } from '../../net/unwrap';
import { newId } from '../../platform/newId';
import { toEpochMs } from '../../text/toKoreanTime';
import { readServerClock } from '../serverClock';
import { ensureOrdersRequestedSince, loadUserOrdersList } from './allOrders';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { deviceOrderIds } from './deviceOrderIds';
import { isAnyOrderPaid } from './fetchPaymentOutcome';
import { findPaidOnOtherDevice, getPendingPaymentOrderIds } from './isCartPaid';
import { mergeDeep } from './mergeDeep';
import { overrideOrders } from './orderOverrides';
import { orderState } from './orderState';

const isAmong = (orders: readonly Order[]) => {
  const ids = new Set(orders.map(({ _id }) => _id));
  return ({ _id }: Order) => ids.has(_id);
};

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

/** The ids of entries that were sent and never confirmed. */
const unconfirmed = new Set<string | undefined>();

/** Since when nobody knows what the backend has of them, by `performance.now()`. */
let unconfirmedSince = 0;

/** The next run sends the cart again: another phone may have given up an order of it. */
export function invalidateCartRegistration() {
  unconfirmedSince = performance.now();
  for (const { _id } of orderState.currentUserOrdersList) unconfirmed.add(_id);
}

/** So long another phone may still hold one of the others, and be about to pay for it. */
const otherDeviceHoldMs = 60 * 60_000;

/** What nobody is about to pay any more. What another phone has paid since the orders were loaded is not given up. */
async function findAbandoned(unpaid: readonly Order[]) {
  const ownIds = await deviceOrderIds.getIds();
  const otherOrders = unpaid.filter(({ _id }) => !ownIds.has(_id));
  const ownOrders = unpaid.filter(({ _id }) => ownIds.has(_id));
  const serverTime = otherOrders.length ? await readServerClock() : undefined;
  const expiredOrders = otherOrders.filter(
    ({ createdAt }) => serverTime && serverTime - toEpochMs(String(createdAt)) >= otherDeviceHoldMs,
  );
  if (!expiredOrders.length) return ownOrders;
  const isAnyPaid = await isAnyOrderPaid(expiredOrders.map(({ _id }) => _id!));
  return isAnyPaid === false ? [...ownOrders, ...expiredOrders] : ownOrders;
}

/** Sends the new entries. They stand first in the cart from then on. */
async function registerNew(sent: readonly Order[]) {
  deviceOrderIds.add(sent.map(({ _id }) => _id!));
  const response = await BackendApis.registerOrders(sent);
  unconfirmedSince = performance.now();
  const isAccepted = isSuccess(response);
  const stored = (isAccepted && onlyRecords(response.data)) || [];
  for (const { _id } of sent) unconfirmed.add(_id);
  // Who accepts the orders need not give them back.
  const confirmed = isAccepted && !stored.length ? sent : stored;
  for (const { _id } of confirmed) unconfirmed.delete(_id);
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
 * Older unpaid orders of these products end here. The others may be paid: whoever pays for the cart asks about them first.
 * Returns the orders that it tried to cancel.
 */
async function cancelUnpaidOrders(
  products: readonly Order[],
  shouldKeep: (order: Order) => boolean,
) {
  const itemIds = products.map(({ itemInfo }) => itemInfo.itemId);
  const pendingIds = await getPendingPaymentOrderIds();
  const abandonedOrders = await findAbandoned(
    orderState.loadedUserOrdersList.filter(
      (order) =>
        order.status === 'pre-pay' &&
        itemIds.includes(order.itemInfo.itemId) &&
        !shouldKeep(order) &&
        !pendingIds.has(order._id!),
    ),
  );
  const responses = await Promise.all(abandonedOrders.map(({ _id }) => cancelUnpaidOrder(_id!)));
  const isCancelled = isAmong(
    abandonedOrders.filter((_order, index) => responses[index]?.status === 2000),
  );
  overrideOrders(orderState.loadedUserOrdersList.filter((order) => !isCancelled(order)));
  return abandonedOrders;
}

/** The buyer has paid for the products of the cart another way: what still waits for payment here would be bought again. */
export async function cancelCartOrders() {
  const cart = orderState.currentUserOrdersList;
  if (await loadUserOrdersList()) await cancelUnpaidOrders(cart, () => false);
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
  const cancelled = await cancelUnpaidOrders(registered, shouldKeep);
  if (!cancelled.length) return;
  // Another checkout may be open below with one of them, and sends it again when the user returns.
  unconfirmedSince = performance.now();
  for (const { _id } of cancelled) unconfirmed.add(_id);
}

async function registerCart() {
  // Sent again, an order is new to the backend, which would sell it once more after another phone has paid for it.
  const isRetry = orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.has(_id));
  if (isRetry) {
    // Other phones may have bought as well since then.
    const since = Math.max(unconfirmedSince, performance.now() - timeouts.largeResponse);
    if (!(await ensureOrdersRequestedSince(since))) return;

    const unpaidOrders = orderState.loadedUserOrdersList.filter(
      ({ status }) => status === 'pre-pay',
    );
    // The backend has given the others up, and nobody will pay for them: sent again, they would wait for that.
    for (const { _id } of [...unpaidOrders, ...(await findPaidOnOtherDevice())])
      unconfirmed.delete(_id);
  }
  const cart = orderState.currentUserOrdersList;
  const newEntryFlags = cart.map(({ _id }) => !_id || unconfirmed.has(_id));
  if (
    cart.some(
      ({ selectedOption }, index) =>
        newEntryFlags[index] && !Object.keys(selectedOption ?? {}).length,
    )
  )
    throw new Error('selected option is missing');

  // By its id each entry is found again, whatever happens to the cart until the answer comes.
  orderState.setCurrentUserOrdersList(
    cart.map((cartItem) => ({ ...cartItem, _id: cartItem._id ?? newId(), status: 'pre-pay' })),
  );
  const cartSnapshot = orderState.currentUserOrdersList.map((cartItem) => ({ ...cartItem }));
  const newOrders = cartSnapshot.filter((_order, index) => newEntryFlags[index]);
  const registeredOrders = cartSnapshot.filter((_order, index) => !newEntryFlags[index]);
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
  return !orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.has(_id));
}

/** Asks whether the teams that the cart joins are still open. */
export async function checkTeamDeals() {
  const teamDealsInfo = orderState.currentUserOrdersList.flatMap(({ _id, teamDealId }) =>
    teamDealId ? [{ orderId: _id!, teamDealId }] : [],
  );
  return teamDealsInfo.length
    ? BackendApis.checkTeamDeals(teamDealsInfo)
    : { status: 2001, data: [] };
}
