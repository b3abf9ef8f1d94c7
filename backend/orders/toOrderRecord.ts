/*
 * Converts stored orders and teams to the records that responses contain. An order record joins
 * the order with its product option, team and review, and embeds the same team record that the
 * team endpoints return. Optional parts are left out entirely when there is nothing to show.
 */
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import type { Team } from '../database/TeamRepository';
import { toReviewRecord } from '../reviews/reviews';
import type { ApiRequest } from '../server/Feature';

/**
 * Prefixes paths that start with a slash, so "/a.png" gets the origin. Other URLs stay as they
 * are, and a missing picture becomes an empty string.
 */
const toAbsoluteUrl = (imageUri: string | null | undefined, origin: string) =>
  imageUri?.startsWith('/') ? origin + imageUri : (imageUri ?? '');

export const toTeamRecord = (team: Team, { origin }: Pick<ApiRequest, 'origin'>) => ({
  _id: team._id,
  creatorId: team.members[0]?._id,
  membersInfo: team.members.map(({ _id, name, imageUri }) => ({
    userId: _id,
    userName: name,
    userImageUri: toAbsoluteUrl(imageUri, origin),
  })),
  membersNum: team.members.length,
  teamDealThreshold: team.product.teamDealThreshold,
  createdAt: team.createdAt,
  restartedAt: team.restartedAt,
  masterShareLink: team.masterShareLink,
});

/**
 * Works on a shallow copy. The later spreads replace itemInfo and selectedOption in the copy, so
 * the adjusted picture URL and the stock number don't reach the stored order.
 */
export function toOrderRecord(
  database: Database,
  order: Order,
  request: Pick<ApiRequest, 'origin'>,
) {
  const { products, reviews, teams } = database;
  const review = reviews.findByOrder(order._id);
  // An unpaid order shows no team, even if it already refers to one.
  const team = order.payedAt && order.teamDealId ? teams.findById(order.teamDealId) : undefined;
  // While the order is unpaid, the response contains the current stock of the selected option.
  const option = order.payedAt
    ? undefined
    : products
        .findById(order.itemInfo.itemId)
        ?.variants.find(({ _id }) => _id === order.selectedOption?._id);
  const itemImageUri = toAbsoluteUrl(order.itemInfo.itemImageUri, request.origin);
  return {
    ...order,
    itemInfo: { ...order.itemInfo, itemImageUri },
    ...(option && { selectedOption: { ...order.selectedOption, stockNumber: option.stock } }),
    ...(team && { teamDealInfo: toTeamRecord(team, request) }),
    ...(review && { itemReviewId: review._id, itemReviewInfo: toReviewRecord(database, review) }),
  };
}
