import type { Books } from '../books/createBooks';
import type { LinkParams } from '../books/ReceivedLinks';
import { type Feature, fieldsOf, userOf } from '../server/Backend';
import type { User } from '../server/User';

/** By whose link somebody came to a product, and the order that the link was about. */
export function invitationOf(
  { orders, receivedLinks, sharedProducts }: Books,
  user: User,
  itemId: unknown,
) {
  const paramsInfo = receivedLinks.of(user, itemId);
  if (!paramsInfo) return undefined;
  const _id = paramsInfo.zumivoInvitorId ?? paramsInfo.invitorId ?? '';
  // Anybody can be named as inviter. What people bought is known only of those who invited to it.
  const hasInvited = sharedProducts.of({ _id }).some(({ product }) => product._id === itemId);
  const order = orders
    .of({ _id })
    .find(({ payedAt, itemInfo }) => payedAt && itemInfo.itemId === itemId);
  return { paramsInfo, orderId: hasInvited && _id !== user._id ? order?._id : undefined };
}

/** Who came to a product by a friend's link: the first purchase after it costs less. */
export function receivedLinks(books: Books): Feature {
  const { products, receivedLinks, sharedProducts } = books;
  return {
    rest: {
      'POST /backend/users/link-usages': (call) => {
        const user = userOf(call);
        const { action, paramsInfo: sent } = call.body;
        const paramsInfo = fieldsOf(sent, Object.keys(Object(sent))) as LinkParams;
        const product = products.with(paramsInfo.zumivoItemId);
        if (product && action === 'generated') sharedProducts.add(user, product);
        if (product && action === 'received') receivedLinks.add(user, product._id, paramsInfo);
        return {};
      },
      'GET /backend/users/link-received-info': (call) => {
        const data = invitationOf(books, userOf(call), call.query.itemId);
        return data ? { status: 2000, data } : { status: 404 };
      },
    },
  };
}
