import type { Books } from '../books/createBooks';
import type { Game } from '../books/OrderBook';
import type { Goods } from '../books/RewardBook';
import { type Call, type Feature, Refusal, userOf } from '../server/Backend';
import type { User } from '../server/User';

/** What can be grown, by its illustration: each has a harvest among the products. */
export const crops: Record<string, string> = {
  potato: '감자',
  tomato: '토마토',
  carrot: '당근',
  onion: '양파',
};

/** What the crop gets at once, and the percents by which it grows then. */
const needs = { water: 10, fertilizer: 1 };
export const growthPerCare = 10;
const firstWater = 30;

/** With which the farming game opens a product page; checkout compares it once more. */
export const keyOf = ({ _id, harvests = 0 }: User) => `farm-${_id}-${harvests}`;

const growthOf = ({ growth = 0 }: User) => growth as number;
export const isRipe = (user: User) => growthOf(user) >= 100;
export const gameOf = (user: User) => user.farm as Game | undefined;

/** What somebody has earned around the game and finds in it. */
function stockOf(user: User) {
  user.farmRewards ??= { water: 0, fertilizer: 0 };
  return user.farmRewards as Record<'water' | 'fertilizer', number>;
}

export function give(user: User, { water = 0, fertilizer = 0 }: Goods) {
  const stock = stockOf(user);
  stock.water += water;
  stock.fertilizer += fertilizer;
}

/** Those that were sent home, the latest first. */
const endedGamesOf = (user: User) => (user.endedGames as Game[] | undefined) ?? [];

/** The farming game. The record of a user holds the running one as `farm`. */
export function farm({
  certifications,
  clock,
  farmInvitations,
  orders,
  products,
  rewards,
}: Books): Feature {
  const game = (call: Call) => ({ data: gameOf(userOf(call)) ?? {} });
  const stateOf = (call: Call) => {
    const user = userOf(call);
    const { itemType: crop } = gameOf(user) ?? {};
    const names = farmInvitations.friendsOf(user).map(({ userName }) => userName);
    const company = [
      names.length && `농장 친구 ${names.join(', ')}`,
      farmInvitations.by(user, 'puppy').length && '바둑이가 함께 살아요',
    ];
    return {
      status: 200,
      data: {
        ...stockOf(user),
        crop,
        growth: growthOf(user),
        key: keyOf(user),
        finished: rewards.today(user).map(({ name }) => name),
        company: company.filter(Boolean).join(' · '),
      },
    };
  };
  const care = (means: keyof typeof needs) => (call: Call) => {
    const user = userOf(call);
    const stock = stockOf(user);
    const running = gameOf(user);
    if (!running || isRipe(user) || stock[means] < needs[means]) throw new Refusal(409);
    stock[means] -= needs[means];
    user.growth = Math.min(100, growthOf(user) + growthPerCare);
    if (isRipe(user)) running.finishedcompletedAt = clock.now();
    return stateOf(call);
  };
  return {
    rest: {
      'GET /grovio-backend/games/general/get-specific-ongoing-grovio-info': game,
      'GET /grovio-backend/games/get-grovio-userdata': game,
      'GET /grovio-backend/games/key': (call) => ({
        status: 200,
        data: { key: keyOf(userOf(call)) },
      }),
      'GET /grovio-backend/games/local/state': stateOf,
      'PUT /grovio-backend/games/local/planting': (call) => {
        const user = userOf(call);
        const itemType = String(call.query.crop);
        if (gameOf(user) || !Object.hasOwn(crops, itemType)) throw new Refusal(409);
        user.farm = { _id: keyOf(user), itemType, createdAt: clock.now() } satisfies Game;
        if (!user.harvests) give(user, { water: firstWater });
        return stateOf(call);
      },
      'PUT /grovio-backend/games/local/moving': (call) => {
        const user = userOf(call);
        user.permanentMarks = { ...user.permanentMarks, grovioFlag: 'v2' };
        return stateOf(call);
      },
      'PUT /grovio-backend/games/local/water': care('water'),
      'PUT /grovio-backend/games/local/fertilizer': care('fertilizer'),
      'GET /grovio-backend/games/general/get-specific-info-from-latests': (call) => {
        const user = userOf(call);
        const latest = gameOf(user) ?? endedGamesOf(user)[0];
        return { data: latest && { ...latest, userId: user._id } };
      },
      /** The order that harvests the crop, and what was ordered. */
      'PUT /grovio-backend/games/update/update-specific-field': (call) => {
        const user = userOf(call);
        const { fieldName, value } = call.body;
        const running = gameOf(user);
        if (running && fieldName === 'orderId' && orders.mine(user, value)?.payedAt)
          running.orderId = value;
        return {};
      },
      /** The crop is on its way, and the ground is free for the next one, which has another key. */
      'PUT /grovio-backend/games/grovio-shipping': (call) => {
        const user = userOf(call);
        const running = gameOf(user);
        if (!isRipe(user) || !running?.orderId || running.itemType !== call.query.itemType)
          throw new Refusal(400);
        const harvests = ((user.harvests as number) ?? 0) + 1;
        const endedGames = [running, ...endedGamesOf(user)];
        Object.assign(user, { farm: undefined, growth: 0, endedGames, harvests });
        return {};
      },
      /** Months of watering are in it. */
      'PUT /grovio-backend/games/admin/re-harvest': (call) => {
        const user = userOf(call);
        const { userId, historyData } = call.body;
        const ended = endedGamesOf(user).find(({ _id }) => _id === historyData);
        const isCancelled = orders.mine(user, ended?.orderId)?.status.startsWith('canceled');
        if (userId !== user._id || gameOf(user) || !isCancelled) throw new Refusal(400);
        const endedGames = endedGamesOf(user).filter((each) => each !== ended);
        Object.assign(user, { farm: ended, growth: 100, endedGames });
        return {};
      },
      /** The product that stands for a grown crop. */
      'GET /backend/items/grovio-item-id': (call) => {
        const user = userOf(call);
        const picture = `basket:${gameOf(user)?.itemType}`;
        const harvest = products.harvests.find((each) => each.picture === picture);
        return { data: isRipe(user) ? harvest?._id : undefined };
      },
      'GET /backend/users/authenticated-users': (call) => {
        const user = userOf(call);
        return { data: certifications.isKept(user) ? [{ _id: user._id }] : [] };
      },
      'GET /backend/users/authenticated-sub-users': () => ({
        data: [{ subUserIdList: [] }],
      }),
    },
  };
}
