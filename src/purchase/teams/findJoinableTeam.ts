/*
 * Asks the backend for the current state of a team and returns the team's id only if nothing rules
 * out joining. An unanswered request counts as joinable, while an answer without the team doesn't.
 */
import { fetchQuery, graphql } from 'react-relay';
import { getRelayEnvironment } from '../../net/relayEnvironment';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { serverNow } from '../../stores/serverClock';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { isTeamMember } from '../../teams/isTeamMember';
import type { ProductDetailScreenInvitedTeamDealBottomBarQuery } from './__generated__/ProductDetailScreenInvitedTeamDealBottomBarQuery.graphql';

/**
 * `findJoinableTeam` doesn't use the members' names and pictures. It needs their ids for
 * `isTeamMember` and the two start times for `getGatheringEndTime`.
 */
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
 * Call this right before the purchase, because a team can fill up at any time. If the request fails, the payment checks
 * the team.
 */
export async function findJoinableTeam(
  teamDealId: string | undefined,
  productId: string,
): Promise<string | undefined> {
  if (!teamDealId) return undefined;
  // `fetchQuery` goes to the network by default, so an older copy of the team in the store isn't
  // used.
  const request = fetchQuery<ProductDetailScreenInvitedTeamDealBottomBarQuery>(
    getRelayEnvironment(),
    invitedTeamQuery,
    { teamDealId },
  );
  const response = await safeTimeOut(request.toPromise());
  if (!response) return teamDealId;
  const { teamDeal: team } = response;
  // If the team is null, the comparison with `productId` already fails.
  return team?.product?._id === productId &&
    !team.isCompleted &&
    !team.deletedAt &&
    getGatheringEndTime(team) > serverNow() &&
    !isTeamMember(team)
    ? teamDealId
    : undefined;
}
