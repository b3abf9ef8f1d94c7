/*
 * Decides whether a team id can still be used for a purchase of the given product. It loads the
 * team and compares it with the product, the server's time and the current user, and one failed
 * condition is enough to drop the id.
 */
import { fetchQuery, graphql } from 'react-relay';
import { getRelayEnvironment } from '../../net/relayEnvironment';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { serverNow } from '../../stores/serverClock';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { isTeamMember } from '../../teams/isTeamMember';
import type { ProductDetailScreenInvitedTeamDealBottomBarQuery } from './__generated__/ProductDetailScreenInvitedTeamDealBottomBarQuery.graphql';

export const invitedTeamQuery = graphql`
  query ProductDetailScreenInvitedTeamDealBottomBarQuery($teamDealId: String!) {
    teamDeal(_id: $teamDealId) {
      _id
      membersInfo {
        _id
        imageUri
        name
      }
      createdAt
      restartedAt
      deletedAt
      isCompleted
      product {
        _id
      }
    }
  }
`;

/**
 * Returns `teamDealId` if the user can still join the team. Also returns `teamDealId` if the request fails, because the
 * payment checks the team again.
 */
export async function findJoinableTeamId(
  teamDealId: string | undefined,
  productId: string,
): Promise<string | undefined> {
  // Without a team id, or with an empty one, no request is sent.
  if (!teamDealId) return undefined;
  const request = fetchQuery<ProductDetailScreenInvitedTeamDealBottomBarQuery>(
    getRelayEnvironment(),
    invitedTeamQuery,
    { teamDealId },
  );
  const response = await safeTimeOut(request.toPromise());
  // Only a missing response ends here. A response whose `teamDeal` is null goes on and gives
  // `undefined`.
  if (!response) return teamDealId;
  const { teamDeal: team } = response;
  // The end time is compared with `serverNow()` and not with the device's clock, which may be
  // wrong. A team that ends exactly now can no longer be joined.
  return team?.product?._id === productId &&
    !team.isCompleted &&
    !team.deletedAt &&
    getGatheringEndTime(team) > serverNow() &&
    !isTeamMember(team)
    ? teamDealId
    : undefined;
}
