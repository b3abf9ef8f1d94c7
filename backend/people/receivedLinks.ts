import type { Books } from '../books/createBooks';
import type { LinkParams } from '../books/ReceivedLinks';
import { type Feature, userOf } from '../server/Backend';

/** Who came to a product by a friend's link: the first purchase after it costs less. */
export function receivedLinks(books: Books): Feature {
  const { orders, products, receivedLinks, sharedProducts } = books;

  /** Anybody can be named as inviter. What people bought is known only of those who invited to it. */
  const invitingOrder = (inviter: string, itemId: unknown) =>
    sharedProducts.of({ _id: inviter }).some(({ product }) => product._id === itemId)
      ? orders.of({ _id: inviter }).find(({ itemInfo }) => itemInfo.itemId === itemId)
      : undefined;

  return {
    rest: {
      'POST /backend/users/link-usages': (call) => {
        const user = userOf(call);
        const { action, paramsInfo } = call.body as { action: string; paramsInfo?: LinkParams };
        const product = products.with(paramsInfo?.zumivoItemId);
        if (product && action === 'generated') sharedProducts.add(user, product);
        if (product && action === 'received') receivedLinks.add(user, product._id, paramsInfo!);
        return { status: 200 };
      },
      'GET /backend/users/link-received-info': (call) => {
        const { itemId } = call.query;
        const paramsInfo = receivedLinks.of(userOf(call), itemId);
        if (!paramsInfo) return { status: 404 };
        const inviter = paramsInfo.zumivoInvitorId ?? paramsInfo.invitorId ?? '';
        const orderId = invitingOrder(inviter, itemId)?._id;
        return { status: 2000, data: { paramsInfo, orderId } };
      },
    },
  };
}
