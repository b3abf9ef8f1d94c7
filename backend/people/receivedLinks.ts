import type { Database } from '../database/createDatabase';
import type { LinkParams } from '../database/ReceivedLinks';
import { type Feature, pickFields, requireUser } from '../server/Feature';
import type { User } from '../server/User';

/** Returns the parameters of the link that led the user to the product, and the id of the inviter's order. */
export function findProductInvitation(
  { orders, receivedLinks, sharedProducts }: Database,
  user: User,
  itemId: unknown,
) {
  const paramsInfo = receivedLinks.find(user, itemId);
  if (!paramsInfo) return undefined;
  const _id = paramsInfo.zumivoInvitorId ?? paramsInfo.invitorId ?? '';
  // A forged link could name any user, so only users who have shared the product count as inviters.
  const hasInvited = sharedProducts.forUser({ _id }).some(({ product }) => product._id === itemId);
  const order = orders
    .forUser({ _id })
    .find(({ payedAt, itemInfo }) => payedAt && itemInfo.itemId === itemId);
  return { paramsInfo, orderId: hasInvited && _id !== user._id ? order?._id : undefined };
}

export function receivedLinkFeature(database: Database): Feature {
  const { products, receivedLinks, sharedProducts } = database;
  return {
    rest: {
      'POST /backend/users/link-usages': (request) => {
        const user = requireUser(request);
        const { action, paramsInfo: sent } = request.body;
        const paramsInfo = pickFields(sent, Object.keys(Object(sent))) as LinkParams;
        const product = products.findById(paramsInfo.zumivoItemId);
        if (product && action === 'generated') sharedProducts.add(user, product);
        if (product && action === 'received') receivedLinks.add(user, product._id, paramsInfo);
        return {};
      },
      'GET /backend/users/link-received-info': (request) => {
        const data = findProductInvitation(database, requireUser(request), request.query.itemId);
        return data ? { status: 2000, data } : { status: 404 };
      },
    },
  };
}
