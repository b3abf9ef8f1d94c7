import type { OrderBook } from './books/OrderBook';
import { type Feature, userOf } from './server/Backend';

type LinkParams = Record<string, string | undefined>;

/** Who came to a product by a friend's link: the first purchase after it costs less. */
export function receivedLinks(book: OrderBook): Feature {
  const received = new Map<string, LinkParams>();

  return {
    rest: {
      'POST /backend/users/link-usages': (call) => {
        const { action, paramsInfo } = call.body as { action: string; paramsInfo?: LinkParams };
        if (action === 'received' && paramsInfo?.zumivoItemId)
          received.set(`${userOf(call)._id} ${paramsInfo.zumivoItemId}`, paramsInfo);
        return { status: 200 };
      },
      'GET /backend/users/link-received-info': (call) => {
        const { itemId } = call.query;
        const paramsInfo = received.get(`${userOf(call)._id} ${itemId}`);
        if (!paramsInfo) return { status: 404 };
        const inviter = paramsInfo.zumivoInvitorId ?? paramsInfo.invitorId ?? '';
        const order = book.of({ _id: inviter }).find(({ itemInfo }) => itemInfo.itemId === itemId);
        return { status: 2000, data: { paramsInfo, orderId: order?._id } };
      },
    },
  };
}
