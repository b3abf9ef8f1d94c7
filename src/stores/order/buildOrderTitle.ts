import type { Order } from '../../net/records/Order';

/** Joins the titles of the products. Payment gateways accept at most 100 characters. */
export function buildOrderTitle(orders: readonly Order[]): string {
  const title = orders.map(({ itemInfo }) => itemInfo.itemTitle).join(' + ');
  return title.length > 100 ? `${title.slice(0, 95)}...` : title;
}
