import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import type { Team } from '../books/TeamRepository';
import { toReviewRecord } from '../reviews/reviews';
import type { Call } from '../server/Backend';

const addressOf = (imageUri: string | null | undefined, origin: string) =>
  imageUri?.startsWith('/') ? origin + imageUri : (imageUri ?? '');

/** Who buys together, as REST answers name them. */
export const toTeamRecord = (team: Team, { origin }: Pick<Call, 'origin'>) => ({
  _id: team._id,
  creatorId: team.members[0]?._id,
  membersInfo: team.members.map(({ _id, name, imageUri }) => ({
    userId: _id,
    userName: name,
    userImageUri: addressOf(imageUri, origin),
  })),
  membersNum: team.members.length,
  teamDealThreshold: team.product.teamDealThreshold,
  createdAt: team.createdAt,
  restartedAt: team.restartedAt,
  masterShareLink: team.masterShareLink,
});

/** An order with its team as it is now, and with what the buyer has written of it. */
export function toOrderRecord(books: Database, order: Order, call: Pick<Call, 'origin'>) {
  const { products, reviews, teams } = books;
  const review = reviews.ofOrder(order._id);
  const team = order.payedAt && order.teamDealId ? teams.with(order.teamDealId) : undefined;
  // As many as are left can be bought still, whatever the buyer has seen.
  const option = order.payedAt
    ? undefined
    : products
        .with(order.itemInfo.itemId)
        ?.variants.find(({ _id }) => _id === order.selectedOption?._id);
  const itemImageUri = addressOf(order.itemInfo.itemImageUri, call.origin);
  return {
    ...order,
    itemInfo: { ...order.itemInfo, itemImageUri },
    ...(option && { selectedOption: { ...order.selectedOption, stockNumber: option.stock } }),
    ...(team && { teamDealInfo: toTeamRecord(team, call) }),
    ...(review && { itemReviewId: review._id, itemReviewInfo: toReviewRecord(books, review) }),
  };
}
