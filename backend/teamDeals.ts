import type { Books } from './books/createBooks';
import { legacyItem } from './legacyItems';
import { buyer } from './seeds/buyers';
import { dice } from './seeds/dice';
import type { Product } from './seeds/Product';
import { type Feature, Refusal } from './server/Backend';
import { connection, type Paging } from './server/connection';

const day = 24 * 60 * 60 * 1000;

interface TeamDeal {
  _id: string;
  product: Product;
  /** Which of the teams that gather for this product. Seat 0 belongs to the platform. */
  seat: number;
  createdAt: string;
}

/**
 * Teams that other people opened. A team has a day to gather. When its day is over the next one opens on the
 * same seat, so that at any time some are young and some about to end. The id tells product, seat and round.
 */
function teamOn(product: Product, seat: number, round: number): TeamDeal {
  const start = dice(`team ${product._id} ${seat}`)() * day;
  const hex = (value: number, length: number) => value.toString(16).padStart(length, '0');
  return {
    _id: hex(product.itemIndex, 6) + hex(seat, 2) + hex(round, 16),
    product,
    seat,
    createdAt: new Date(round * day + start).toISOString(),
  };
}

function currentTeam(product: Product, seat: number, now: Date) {
  const start = dice(`team ${product._id} ${seat}`)() * day;
  return teamOn(product, seat, Math.floor((now.getTime() - start) / day));
}

const seatsOf = ({ reviewCount, isViralItem }: Product) =>
  isViralItem ? 0 : Math.min(5, Math.floor(reviewCount / 150));

const teamsOf = (product: Product, now: Date) =>
  Array.from({ length: seatsOf(product) + 1 }, (_, seat) => currentTeam(product, seat, now));

const membersOf = ({ _id, seat }: TeamDeal, origin: string) => [
  {
    __typename: 'ProductTeamDealUser',
    ...(seat ? buyer(_id, origin) : { ...buyer('zumivo', origin), name: '주미보' }),
  },
];

const olderMembers = (team: TeamDeal, origin: string) =>
  membersOf(team, origin).map(({ _id, name, imageUri }) => ({
    userId: _id,
    userName: name,
    userImageUri: imageUri ?? '',
  }));

export function teamDeals({ clock, products }: Books): Feature {
  function teamWith(_id: string) {
    const [, itemIndex, seat, round] =
      _id.match(/^([0-9a-f]{6})([0-9a-f]{2})([0-9a-f]{16})$/) ?? [];
    const product = itemIndex && products.numbered(Number.parseInt(itemIndex, 16));
    return product
      ? teamOn(product, Number.parseInt(seat!, 16), Number.parseInt(round!, 16))
      : undefined;
  }

  /** People's teams, those with the least time left first. Nobody can join in the last minutes. */
  const openTeams = () => {
    const now = clock.now();
    return products.all
      .flatMap((product) => teamsOf(product, now).slice(1))
      .filter(({ createdAt }) => now.getTime() - Date.parse(createdAt) < day * 0.98)
      .sort((a, b) => a.createdAt.localeCompare(b.createdAt));
  };

  return {
    queries: {
      teamDeal: ({ _id }: { _id: string }) => teamWith(_id),
      teamDeals: (paging: Paging) => connection(openTeams(), paging, 20),
    },
    nodes: { ProductTeamDeal: teamWith },
    fields: {
      Product: { teamDeals: (product: Product) => teamsOf(product, clock.now()) },
      ProductTeamDeal: {
        threshold: ({ product }: TeamDeal) => product.teamDealThreshold,
        isCompleted: () => false,
        teamDealType: ({ seat }: TeamDeal) => (seat ? 'user' : 'zumivoBot'),
        creator: (team: TeamDeal, _args: unknown, { origin }) => membersOf(team, origin)[0],
        membersInfo: (team: TeamDeal, _args: unknown, { origin }) => membersOf(team, origin),
      },
    },
    rest: {
      /** The same teams for the feed of the older form, eight at a time. */
      'GET /backend/users/feeds/general-teampurchase': ({ query, origin }) => {
        const start = Number(query.loadedFeedsNumber ?? 0);
        return {
          status: 200,
          data: openTeams()
            .slice(start, start + 8)
            .map((team) => {
              const { itemTitle, mainImageUris, ...item } = legacyItem(team.product, origin);
              return {
                _id: team._id,
                type: 'Teampurchase',
                itemInfo: { ...item, itemTitle, itemImageUri: mainImageUris[0] },
                teamDealThreshold: team.product.teamDealThreshold,
                createdAt: team.createdAt,
                membersInfo: olderMembers(team, origin),
              };
            }),
        };
      },
      'GET /backend/users/team-deals/members': ({ query, origin }) => {
        const team = teamWith(query.teamDealId ?? '');
        if (!team) throw new Refusal(404);
        return {
          status: 200,
          data: {
            _id: team._id,
            teamDealThreshold: team.product.teamDealThreshold,
            membersInfo: olderMembers(team, origin),
          },
        };
      },
    },
  };
}
