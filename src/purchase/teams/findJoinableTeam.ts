import { fetchQuery, graphql } from 'react-relay';
import { getRelayEnvironment } from '../../net/relayEnvironment';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { serverNow } from '../../stores/serverClock';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { isTeamMember } from '../../teams/isTeamMember';
import type { ProductDetailScreenInvitedTeamDealBottomBarQuery } from './__generated__/ProductDetailScreenInvitedTeamDealBottomBarQuery.graphql';

/** The team to which a friend's link leads. */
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
 * The team to which a link has led, if the buyer can still join it. It is asked for with the press: the team may have
 * filled since the page was opened. Where no answer comes, the friend's team goes before others, and the payment tells.
 */
export async function findJoinableTeam(
  teamDealId: string | undefined,
  productId: string,
): Promise<string | undefined> {
  if (!teamDealId) return undefined;
  const request = fetchQuery<ProductDetailScreenInvitedTeamDealBottomBarQuery>(
    getRelayEnvironment(),
    invitedTeamQuery,
    { teamDealId },
  );
  const response = await safeTimeOut(request.toPromise());
  if (!response) return teamDealId;
  const { teamDeal: team } = response;
  return team?.product?._id === productId &&
    !team.isCompleted &&
    !team.deletedAt &&
    getGatheringEndTime(team) > serverNow() &&
    !isTeamMember(team)
    ? teamDealId
    : undefined;
}
