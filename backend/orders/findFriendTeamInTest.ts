import { plainProducts } from '../deals/plainProducts';
import type { Product } from '../seeds/Product';

export const hasTeams = ({ reviewCount }: Product) => reviewCount >= 150;

export async function findFriendTeamInTest(
  { origin }: { origin: string },
  { _id }: Product = plainProducts.find(hasTeams)!,
) {
  const query = `{ product(_id: "${_id}") { teamDeals { _id createdAt creator { _id } } } }`;
  const response = await fetch(`${origin}/bff/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ query }),
  });
  const teams: { _id: string; createdAt: string; creator: { _id: string } }[] = (
    await response.json()
  ).data.product.teamDeals;
  // Skips the platform's own team. Picks the newest team, because older teams could end during the test.
  const [team] = teams.slice(1).sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  const link = `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=${team!.creator._id}&zumivoTeamDealId=${team!._id}`;
  return { teamDealId: team!._id, link };
}
