import { plainProducts } from '../deals/plainProducts';

/** For tests: a team that somebody else gathers, and the link that they share. */
export async function friendTeamInTest({ origin }: { origin: string }) {
  const { _id } = plainProducts.find(({ reviewCount }) => reviewCount >= 150)!;
  const query = `{ product(_id: "${_id}") { teamDeals { _id createdAt creator { _id } } } }`;
  const answer = await fetch(`${origin}/bff/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ query }),
  });
  const teams: { _id: string; createdAt: string; creator: { _id: string } }[] = (
    await answer.json()
  ).data.product.teamDeals;
  // The first one is the platform's. The youngest has the longest to go.
  const [team] = teams.slice(1).sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  const link = `zumivo://appLink/?shareType=itemShare&zumivoItemId=${_id}&zumivoInvitorId=${team!.creator._id}&zumivoTeamDealId=${team!._id}`;
  return { teamDealId: team!._id, link };
}
