import { compareStructural } from 'mobx';
import type { Order } from '../../net/records/Order';
import { mergeDeep } from './mergeDeep';

export const isComplete = ({ itemInfo, selectedOption }: Order) =>
  Boolean(itemInfo && selectedOption);

/** Nobody says that the short list has every field. With another address the code of the old door goes as well. */
export const mergeOrder = (order: Order, update: Order): Order => ({
  ...mergeDeep(order, update),
  ...(update.addressInfo && { addressInfo: update.addressInfo }),
});

/** Puts the latest of each order in its place, and new ones first. One that is as it was stays the same object. */
export function mergeOrders(orders: readonly Order[], updates: readonly Order[]): Order[] {
  const updatesById = new Map(updates.map((order) => [order._id, order]));
  const latest = orders.map((order) => {
    const update = updatesById.get(order._id);
    if (!update) return order;
    const merged = mergeOrder(order, update);
    updatesById.delete(order._id);
    return compareStructural(order, merged) ? order : merged;
  });
  return [...[...updatesById.values()].filter(isComplete), ...latest];
}

/**
 * All orders, in step with what the phone has done since they were asked for. They aren't asked for once more: on a slow
 * line whoever goes on buying would never have them.
 */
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
