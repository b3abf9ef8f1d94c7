/*
 * Covers purchases made as a team: members and orders of a deal, share links, refunds for
 * invitations, discount deals, challenge teams and meet-ups. A deal is mostly addressed by its
 * `teamDealId`, while a challenge team is joined through its share link. Methods return the
 * client's response unchanged. The refund is the one call that demands an idempotency key from its
 * caller.
 */
import type { IdempotencyKey } from '../idempotencyKeys';
import type { Order, TeamDealInfo } from '../records/Order';
import { createServiceClient, jsonHeader } from '../service';

const { get, post, put, withOptionalBody } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);

export const teamDeals = {
  getTeamDealMembersInfo: (teamDealId: string) =>
    get<TeamDealInfo>('/users/team-deals/members', { teamDealId }),
  getUserItemOrderByTeamDealId: (teamDealId: string) =>
    json.get<Order[]>('/orders/user-item-order-by-team-deal-id', { teamDealId }),
  restartEndedTeamDeal: (teamDealId: string, orderId: string) =>
    put('/orders/team-deals/start-times', { teamDealId, orderId }),
  renewUserPurchaseFeed: (teamDealId: string) => put('/users/team-deals/feeds', { teamDealId }),

  // Stores the link under the same path from which `getTeamDealShareMasterLink` reads it, so
  // change both together.
  setTeamDealShareMasterLink: (teamDealId: string, masterShareLink: string) =>
    post('/orders/team-deals/master-links', { teamDealId, masterShareLink }),
  getTeamDealShareMasterLink: (teamDealId: string) =>
    json.get<string>('/orders/team-deals/master-links', { teamDealId }),
  // `loadedTeamDealLinkDiscountNumber` is the number of entries loaded so far, so start with 0 and
  // pass 10 after ten entries.
  getTeamDealLinkDiscount: (loadedTeamDealLinkDiscountNumber: number) =>
    get<{ _id: string }[]>('/users/team-deals/link-discounts', {
      loadedTeamDealLinkDiscountNumber,
    }),
  // The key is required because the call can refund money. Create one key for each refund and
  // reuse it for repeats, since a new key makes the request look like a new refund. The six
  // strings before it are easy to swap unnoticed.
  checkAndRefundTeamDealLinkInvitor: (
    invitorId: string,
    invitorOrderId: string,
    inviteeOrderId: string,
    itemId: string,
    itemTitle: string,
    itemImageUri: string,
    id: IdempotencyKey,
  ) =>
    withOptionalBody.post(
      '/orders/team-deals/link-discounts',
      { invitorId, invitorOrderId, inviteeOrderId, itemId, itemTitle, itemImageUri },
      id,
    ),

  // Sends the whole order, not its id. `createDiscountTeamDeal` in `unusedEndpoints.ts` uses the
  // same path with `post`.
  setDiscountTeamDeal: (order: Order) => put('/users/discount-team-deal', { order }),
  getMyDiscountTeamDeals: () => get<object[]>('/users/my-discount-team-deal'),

  createChallengeTeam: (
    challengeItemId: string,
    creatorInfo: object,
    challengeItemInfo: object,
    signUpOneHour: boolean,
  ) =>
    post('/users/challenge-team', {
      challengeItemId,
      creatorInfo,
      challengeItemInfo,
      signUpOneHour,
    }),
  // The team is identified by its share link alone, so pass the link exactly as it was stored.
  joinChallengeTeam: (
    challengeTeamShareMasterLink: string,
    isNewUser: boolean,
    remainedPercent: number,
  ) =>
    post('/users/joinChallenge-team', { challengeTeamShareMasterLink, isNewUser, remainedPercent }),
  recordMeetUpOrderedItem: (
    meetUpId: string,
    itemId: string,
    itemTitle: string,
    itemImageUri: string,
  ) => post('/users/meet-ups/items', { meetUpId, itemId, itemTitle, itemImageUri }),
  // Takes no id, so the request itself doesn't say which meet-up is meant.
  deleteMeetUp: () => json.remove('/users/meet-ups'),
};
