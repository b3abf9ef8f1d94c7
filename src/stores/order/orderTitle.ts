import type { Order } from '../../net/records/Order';

/** The products of an order in one line. Payment gateways take 100 characters. */
export function orderTitle(entries: readonly Order[]): string {
  const title = entries.map(({ itemInfo }) => itemInfo.itemTitle).join(' + ');
  return title.length > 100 ? `${title.slice(0, 95)}...` : title;
}
