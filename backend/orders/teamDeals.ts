/*
 * Serves team deals through queries with field resolvers and through REST endpoints for the feed,
 * the members, the share link and the time limit. Both sides take member data from toTeamRecord,
 * so names and picture URLs agree. The two endpoints that change a team require a paid order of
 * the user in that team. The first accepted share link stays in place, and a restart is possible
 * once the team's time has ended.
 */
import { isBareUrl } from '../../src/links/isBareUrl';
import { toFeedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Team } from '../database/TeamRepository';
import type { Product } from '../seeds/Product';
import { type ApiRequest, type Feature, HttpError, requireUser } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import { toOrderRecord, toTeamRecord } from './toOrderRecord';

/**
 * Renames the fields of the REST record to those of the query type. A missing picture arrives here
 * as an empty string, so `||` is needed to turn it into null, where `??` would keep it.
 */
const membersOf = (team: Team, origin: string) =>
  toTeamRecord(team, { origin }).membersInfo.map(({ userId, userName, userImageUri }) => ({
    __typename: 'ProductTeamDealUser',
    _id: userId,
    name: userName,
    imageUri: userImageUri || null,
  }));

/** Rejects links to other sites, because all members of the team share the link. */
const isShareLink = (link: unknown, { origin }: ApiRequest) =>
  typeof link === 'string' &&
  isBareUrl(link) &&
  ['links/', 'backend/app-url?'].some((start) => link.startsWith(`${origin}/${start}`));

export function teamDealsFeature(database: Database): Feature {
  const { orders, teams } = database;
  // Looks at paid orders, so someone who started an order in the team without paying doesn't count
  // as a member here.
  const hasOrderIn = (request: ApiRequest, teamDealId: string) =>
    orders.findPaidByTeam(teamDealId).some(({ userId }) => userId === requireUser(request)._id);

  return {
    queries: {
      teamDeal: ({ _id }: { _id: string }) => teams.findWithDeleted(_id),
      teamDeals: (paging: Paging) =>
        toConnection(teams.getGatheringIds(), paging, 20, {
          // The assertion relies on getGatheringIds listing only teams that findById can return.
          // The feed below relies on the same rule.
          toNode: (_id) => teams.findById(_id)!,
        }),
    },
    nodes: { ProductTeamDeal: (_id) => teams.findWithDeleted(_id) },
    fields: {
      Product: { teamDeals: (product: Product) => teams.forProduct(product) },
      ProductTeamDeal: {
        threshold: ({ product }: Team) => product.teamDealThreshold,
        isCompleted: (team: Team) => teams.isFull(team),
        teamDealType: ({ isBot }: Team) => (isBot ? 'zumivoBot' : 'user'),
        // The first member counts as the creator, as in toTeamRecord, so the order of the members
        // matters.
        creator: (team: Team, _args: unknown, { origin }) => membersOf(team, origin)[0],
        membersInfo: (team: Team, _args: unknown, { origin }) => membersOf(team, origin),
      },
    },
    rest: {
      'GET /backend/users/feeds/general-teampurchase': (request) => {
        // The number of items already loaded is the offset: 8 gives the teams at indexes 8 to 15.
        // Without it, the feed starts at the beginning.
        const start = Number(request.query.loadedFeedsNumber ?? 0);
        return {
          status: 200,
          data: teams
            .getGatheringIds()
            .slice(start, start + 8)
            .map((_id) => {
              const team = teams.findById(_id)!;
              return {
                _id: team._id,
                type: 'Teampurchase',
                itemInfo: toFeedItem(database, team.product, request),
                teamDealThreshold: team.product.teamDealThreshold,
                createdAt: team.createdAt,
                membersInfo: toTeamRecord(team, request).membersInfo,
              };
            }),
        };
      },
      'GET /backend/users/team-deals/members': ({ query, origin }) => {
        const team = teams.findById(query.teamDealId ?? '');
        if (!team) throw new HttpError(404);
        return { status: 200, data: toTeamRecord(team, { origin }) };
      },
      'GET /backend/orders/team-deals/master-links': ({ query }) => {
        // An unknown team and a team without a link get the same answer, which is returned and not
        // thrown.
        const link = teams.findById(query.teamDealId ?? '')?.masterShareLink;
        return link ? { status: 2000, data: link } : { status: 404 };
      },
      /** All members use the link that was stored first. */
      'POST /backend/orders/team-deals/master-links': (request) => {
        const { teamDealId, masterShareLink } = request.body;
        const team = teams.findById(String(teamDealId));
        // An unknown team, a user without a paid order and an unacceptable link all end in the
        // same 400, before anything is stored.
        if (!team || !hasOrderIn(request, teamDealId) || !isShareLink(masterShareLink, request))
          throw new HttpError(400);
        // A later link is ignored although the request succeeds, so a client has to read the link
        // back to learn which one counts.
        team.masterShareLink ??= masterShareLink;
        return {};
      },
      /** Restarts the time limit of a team. */
      'PUT /backend/orders/team-deals/start-times': (request) => {
        const team = teams.findById(String(request.body.teamDealId));
        // A team that is still running can't be restarted, so members can't extend the time limit
        // early. The refusal is a status in the response, not an error.
        if (!team || !hasOrderIn(request, team._id) || !teams.hasEnded(team))
          return { status: 2001 };
        teams.restart(team);
        return { status: 200 };
      },
      'GET /backend/orders/user-item-order-by-team-deal-id': (request) => ({
        data: orders
          .forUser(requireUser(request))
          .filter(({ teamDealId }) => teamDealId === request.query.teamDealId)
          .map((order) => toOrderRecord(database, order, request)),
      }),
    },
  };
}
