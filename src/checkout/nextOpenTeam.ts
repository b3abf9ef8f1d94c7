import { fetchQuery, graphql } from 'react-relay';
import type { Order } from '../net/records/Order';
import { getRelayEnvironment } from '../net/relayEnvironment';
import type { nextOpenTeamQuery } from './__generated__/nextOpenTeamQuery.graphql';

const ofShop = 'zumivoBot';

/**
 * Instead of a team of the shop's own that is full by now, the one that the shop has opened since: who buys in them was
 * promised not to look for a team. Nothing for a team of people.
 */
export async function nextOpenTeam({ teamDealId, itemInfo }: Order): Promise<string | undefined> {
  if (!teamDealId) return undefined;
  const answer = await fetchQuery<nextOpenTeamQuery>(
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
  if (answer?.teamDeal?.teamDealType !== ofShop) return undefined;
  return answer.product?.teamDeals?.find(
    ({ _id, isCompleted, teamDealType }) =>
      teamDealType === ofShop && !isCompleted && _id !== teamDealId,
  )?._id;
}
