/*
 * Remembers which friend's link brought a user to a product, and later returns that link's
 * parameters. The POST handler stores them under the user and the item; the GET handler reads them
 * by the same pair and searches the inviter's orders for the same item.
 */
import type { Books } from './books/createBooks';
import type { LinkParams } from './books/ReceivedLinks';
import { type Feature, userOf } from './server/Backend';

/** Who came to a product by a friend's link: the first purchase after it costs less. */
export function receivedLinks({ orders, receivedLinks }: Books): Feature {
  return {
    rest: {
      'POST /backend/users/link-usages': (call) => {
        const { action, paramsInfo } = call.body as { action: string; paramsInfo?: LinkParams };
        if (action === 'received' && paramsInfo?.zumivoItemId)
          receivedLinks.add(userOf(call), paramsInfo.zumivoItemId, paramsInfo);
        return { status: 200 };
      },
      'GET /backend/users/link-received-info': (call) => {
        const { itemId } = call.query;
        const paramsInfo = receivedLinks.of(userOf(call), itemId);
        if (!paramsInfo) return { status: 404 };
        const inviter = paramsInfo.zumivoInvitorId ?? paramsInfo.invitorId ?? '';
        // The order is optional: when none matches, orderId is undefined and paramsInfo is still
        // returned.
        const order = orders
          .of({ _id: inviter })
          .find(({ itemInfo }) => itemInfo.itemId === itemId);
        return { status: 2000, data: { paramsInfo, orderId: order?._id } };
      },
    },
  };
}
