import { BackendApis } from '../../net/BackendApis';
import { isGiven } from '../../net/given';
import { isRecord } from '../../net/isRecord';
import { onlyRecords } from '../../net/onlyRecords';
import type { Order } from '../../net/records/Order';
import { newId } from '../../platform/newId';
import { cancelUnpaidOrder } from './cancelUnpaidOrder';
import { ordersInDoubt, paidElsewhere } from './openPayments';
import { loadUserOrdersList } from './orderLists';
import { orderState } from './orderState';

const isIn = (orders: readonly Order[]) => {
  const ids = new Set(orders.map(({ _id }) => _id));
  return ({ _id }: Order) => ids.has(_id);
};

/** The backend keeps less than the phone knows, such as how many pieces are left: the rest stays, at any depth. */
const withStored = (known: unknown, stored: unknown): unknown =>
  isRecord(known) && isRecord(stored)
    ? {
        ...known,
        ...Object.fromEntries(
          Object.entries(stored).map(([name, value]) => [name, withStored(known[name], value)]),
        ),
      }
    : stored;

/**
 * The entry as it is now, with what the backend made of the fields that nobody has changed since it was sent. Sent again,
 * it is as old as before.
 */
const withAnswer = (now: Order, sent: Order, stored: Order): Order => ({
  ...now,
  ...Object.fromEntries(
    (Object.keys(stored) as (keyof Order)[])
      .filter((field) => now[field] === sent[field])
      .map((field) => [field, withStored(now[field], stored[field])]),
  ),
  createdAt: now.createdAt ?? stored.createdAt,
});

/** The ids of entries that were sent and never confirmed. */
const unconfirmed = new Set<string | undefined>();

/** The next run sends the cart again: another phone may have given up an order of it. */
export function registerAnew() {
  for (const { _id } of orderState.currentUserOrdersList) unconfirmed.add(_id);
}

/** The ids of orders that this phone has made since the application opened. Another one may hold the others. */
const madeHere = new Set<string | undefined>();

/** Sends the new entries. They stand first in the cart from then on. */
async function registerNew(sent: readonly Order[]) {
  const answer = await BackendApis.registerOrders(sent);
  const isAccepted = isGiven(answer);
  const stored = (isAccepted && onlyRecords(answer.data)) || [];
  for (const { _id } of sent) {
    madeHere.add(_id);
    unconfirmed.add(_id);
  }
  // Who accepts the orders need not give them back.
  const confirmed = isAccepted && !stored.length ? sent : stored;
  for (const { _id } of confirmed) unconfirmed.delete(_id);
  const cart = orderState.currentUserOrdersList.map((now) => {
    const [before, after] = [sent, stored].map((list) => list.find(({ _id }) => _id === now._id));
    return before && after ? withAnswer(now, before, after) : now;
  });
  const isNew = isIn(sent);
  orderState.setCurrentUserOrdersList([
    ...cart.filter(isNew),
    ...cart.filter((entry) => !isNew(entry)),
  ]);
}

/**
 * Puts what was registered at the head of the user's orders. One that is known as paid stays paid, whatever the cart still
 * says of it. Older unpaid orders of the same products end here, if they are this phone's own.
 */
async function replaceInOrders(registered: readonly Order[]) {
  const isPaid = isIn(orderState.loadedUserOrdersList.filter(({ payedAt }) => payedAt));
  const unpaid = registered.filter((order) => !isPaid(order));
  const isUnpaid = isIn(unpaid);
  const others = orderState.loadedUserOrdersList.filter((order) => !isUnpaid(order));
  orderState.setLoadedUserOrdersList([...unpaid, ...others]);

  const itemIds = registered.map(({ itemInfo }) => itemInfo.itemId);
  const isInCart = isIn(orderState.currentUserOrdersList);
  const inDoubt = await ordersInDoubt();
  const stale = others.filter(
    (order) =>
      order.status === 'pre-pay' &&
      itemIds.includes(order.itemInfo.itemId) &&
      !isInCart(order) &&
      madeHere.has(order._id) &&
      !inDoubt.has(order._id!),
  );
  const answers = await Promise.all(stale.map(({ _id }) => cancelUnpaidOrder(_id!)));
  // The others may be paid. Whoever pays for the cart asks about them first.
  const isGone = isIn(stale.filter((_order, at) => answers[at]?.status === 2000));
  orderState.setLoadedUserOrdersList(
    orderState.loadedUserOrdersList.filter((order) => !isGone(order)),
  );
}

async function registerCart() {
  // Sent again, an order is new to the backend, which would sell it once more after another phone has paid for it.
  const isSentAgain = orderState.currentUserOrdersList.some(({ _id }) => unconfirmed.has(_id));
  if (isSentAgain && !(await loadUserOrdersList())) return;

  if (isSentAgain) {
    const known = orderState.loadedUserOrdersList.filter(({ status }) => status === 'pre-pay');
    // The backend has given the others up, and nobody will pay for them: sent again, they would wait for that.
    for (const { _id } of [...known, ...(await paidElsewhere())]) unconfirmed.delete(_id);
  }
  const cart = orderState.currentUserOrdersList;
  const isNew = cart.map(({ _id }) => !_id || unconfirmed.has(_id));
  if (cart.some(({ selectedOption }, at) => isNew[at] && !Object.keys(selectedOption ?? {}).length))
    throw new Error('selected option is missing');

  // By its id each entry is found again, whatever happens to the cart until the answer comes.
  orderState.setCurrentUserOrdersList(
    cart.map((entry) => ({ ...entry, _id: entry._id ?? newId(), status: 'pre-pay' })),
  );
  const taken = orderState.currentUserOrdersList.map((entry) => ({ ...entry }));
  const newOrders = taken.filter((_order, at) => isNew[at]);
  const keptOrders = taken.filter((_order, at) => !isNew[at]);
  if (newOrders.length) await registerNew(newOrders);

  const inCart = new Map(orderState.currentUserOrdersList.map((entry) => [entry._id, entry]));
  await replaceInOrders(
    [...newOrders, ...keptOrders].map((order) => inCart.get(order._id) ?? order),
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
