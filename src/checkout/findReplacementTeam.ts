import { fetchQuery, graphql } from 'react-relay';
import type { Order } from '../net/records/Order';
import { getRelayEnvironment } from '../net/relayEnvironment';
import { isNewUser } from '../purchase/bars/isNewUser';
import { UserStore } from '../stores/UserStore';
import type { nextOpenTeamQuery } from './__generated__/nextOpenTeamQuery.graphql';

const shopTeamType = 'zumivoBot';

/**
 * Instead of a team that is full by now, the one that the shop keeps open: who is new was promised not to look for a
 * team, whosever it was, and so was everybody who joins one of the shop's own. Nothing for others in a team of people.
 */
export async function findReplacementTeam({
  teamDealId,
  itemInfo,
}: Order): Promise<string | undefined> {
  if (!teamDealId) return undefined;
  const response = await fetchQuery<nextOpenTeamQuery>(
    getRelayEnvironment(),
    graphql`
      query nextOpenTeamQuery($teamDealId: String!, $itemId: String!) {
        teamDeal(_id: $teamDealId) {
          teamDealType
        }
        product(_id: $itemId) {
          teamDeals {
            _id
            isCompleted
            teamDealType
          }
        }
      }
    `,
    { teamDealId, itemId: itemInfo.itemId },
  )
    .toPromise()
    .catch(() => undefined);
  const canUseShopTeam =
    isNewUser(UserStore.userInfo) || response?.teamDeal?.teamDealType === shopTeamType;
  if (!canUseShopTeam) return undefined;
  return response?.product?.teamDeals?.find(
    ({ _id, isCompleted, teamDealType }) =>
      teamDealType === shopTeamType && !isCompleted && _id !== teamDealId,
  )?._id;
}
