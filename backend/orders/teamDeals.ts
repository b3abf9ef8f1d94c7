import { isSingleLink } from '../../src/links/isSingleLink';
import type { Database } from '../books/createDatabase';
import type { Team } from '../books/TeamRepository';
import { feedItem } from '../catalogue/itemRecords';
import type { Product } from '../seeds/Product';
import { type Call, type Feature, HttpError, requireUser } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';
import { toOrderRecord, toTeamRecord } from './toOrderRecord';

const membersOf = (team: Team, origin: string) =>
  toTeamRecord(team, { origin }).membersInfo.map(({ userId, userName, userImageUri }) => ({
    __typename: 'ProductTeamDealUser',
    _id: userId,
    name: userName,
    imageUri: userImageUri || null,
  }));

/** The buyers after this one send it in their own name. */
const isShareLink = (link: unknown, { origin }: Call) =>
  typeof link === 'string' &&
  isSingleLink(link) &&
  ['links/', 'backend/app-url?'].some((start) => link.startsWith(`${origin}/${start}`));

/** The teams that gather for a product, and who is in them. */
export function teamDeals(books: Database): Feature {
  const { orders, teams } = books;
  const hasOrderIn = (call: Call, teamDealId: string) =>
    orders.ofTeam(teamDealId).some(({ userId }) => userId === requireUser(call)._id);

  return {
    queries: {
      teamDeal: ({ _id }: { _id: string }) => teams.with(_id),
      teamDeals: (paging: Paging) =>
        toConnection(teams.gathering(), paging, 20, { nodeOf: (_id) => teams.with(_id)! }),
    },
    nodes: { ProductTeamDeal: (_id) => teams.with(_id) },
    fields: {
      Product: { teamDeals: (product: Product) => teams.of(product) },
      ProductTeamDeal: {
        threshold: ({ product }: Team) => product.teamDealThreshold,
        isCompleted: (team: Team) => teams.isComplete(team),
        teamDealType: ({ isBot }: Team) => (isBot ? 'zumivoBot' : 'user'),
        creator: (team: Team, _args: unknown, { origin }) => membersOf(team, origin)[0],
        membersInfo: (team: Team, _args: unknown, { origin }) => membersOf(team, origin),
      },
    },
    rest: {
      /** The same teams for the feed of the older form, eight at a time. */
      'GET /backend/users/feeds/general-teampurchase': (call) => {
        const start = Number(call.query.loadedFeedsNumber ?? 0);
        return {
          status: 200,
          data: teams
            .gathering()
            .slice(start, start + 8)
            .map((_id) => {
              const team = teams.with(_id)!;
              return {
                _id: team._id,
                type: 'Teampurchase',
                itemInfo: feedItem(books, team.product, call),
                teamDealThreshold: team.product.teamDealThreshold,
                createdAt: team.createdAt,
                membersInfo: toTeamRecord(team, call).membersInfo,
              };
            }),
        };
      },
      'GET /backend/users/team-deals/members': ({ query, origin }) => {
        const team = teams.with(query.teamDealId ?? '');
        if (!team) throw new HttpError(404);
        return { status: 200, data: toTeamRecord(team, { origin }) };
      },
      'GET /backend/orders/team-deals/master-links': ({ query }) => {
        const link = teams.with(query.teamDealId ?? '')?.masterShareLink;
        return link ? { status: 2000, data: link } : { status: 404 };
      },
      /** The first link stays: all members share the same one. */
      'POST /backend/orders/team-deals/master-links': (call) => {
        const { teamDealId, masterShareLink } = call.body;
        const team = teams.with(String(teamDealId));
        if (!team || !hasOrderIn(call, teamDealId) || !isShareLink(masterShareLink, call))
          throw new HttpError(400);
        team.masterShareLink ??= masterShareLink;
        return {};
      },
      /** Who gathered a day in vain gets another one. */
      'PUT /backend/orders/team-deals/start-times': (call) => {
        const team = teams.with(String(call.body.teamDealId));
        if (!team || !hasOrderIn(call, team._id) || !teams.hasEnded(team)) return { status: 2001 };
        teams.restart(team);
        return { status: 200 };
      },
      'GET /backend/orders/user-item-order-by-team-deal-id': (call) => ({
        data: orders
          .of(requireUser(call))
          .filter(({ teamDealId }) => teamDealId === call.query.teamDealId)
          .map((order) => toOrderRecord(books, order, call)),
      }),
    },
  };
}
