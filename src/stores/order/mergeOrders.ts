import { compareStructural } from 'mobx';
import type { Order } from '../../net/records/Order';
import { mergeDeep } from './mergeDeep';

export const hasProductAndOption = ({ itemInfo, selectedOption }: Order) =>
  Boolean(itemInfo && selectedOption);

/** Replaces the address as a whole. Otherwise, the new address could keep the door code of the old one. */
export const mergeOrder = (order: Order, update: Order): Order => ({
  ...mergeDeep(order, update),
  ...(update.addressInfo && { addressInfo: update.addressInfo }),
});

/** New orders come first. Unchanged orders stay the same objects. */
export function mergeOrders(orders: readonly Order[], updates: readonly Order[]): Order[] {
  const updatesById = new Map(updates.map((order) => [order._id, order]));
  const latest = orders.map((order) => {
    const update = updatesById.get(order._id);
    if (!update) return order;
    const merged = mergeOrder(order, update);
    updatesById.delete(order._id);
    return compareStructural(order, merged) ? order : merged;
  });
  return [...[...updatesById.values()].filter(hasProductAndOption), ...latest];
}

/** Returns the fetched orders with the changes that the user has made since the request was sent. */
export function mergeLocalChanges(
  fetched: readonly Order[],
  before: readonly Order[],
  current: readonly Order[],
): Order[] {
  const previousOrders = new Set(before);
  const currentIds = new Set(current.map(({ _id }) => _id));
  const removedIds = new Set(before.map(({ _id }) => _id).filter((id) => !currentIds.has(id)));
  return mergeOrders(
    fetched.filter(({ _id }) => !removedIds.has(_id)),
    current.filter((order) => !previousOrders.has(order)),
  );
}
