import type { Database } from '../books/createDatabase';
import type { StoredFarmGame } from '../books/OrderRepository';
import type { RewardAmounts } from '../books/RewardRepository';
import { type Call, type Feature, HttpError, requireUser } from '../server/Backend';
import type { User } from '../server/User';

/** What can be grown, by its illustration: each has a harvest among the products. */
export const crops: Record<string, string> = {
  potato: '감자',
  tomato: '토마토',
  carrot: '당근',
  onion: '양파',
};

/** What the crop gets at once, and the percents by which it grows then. */
const careCosts = { water: 10, fertilizer: 1 };
export const growthPerCare = 10;
const firstWater = 30;

/** With which the farming game opens a product page; checkout compares it once more. */
export const farmGameKeyOf = ({ _id, harvests = 0 }: User) => `farm-${_id}-${harvests}`;

const growthOf = ({ growth = 0 }: User) => growth as number;
export const isRipe = (user: User) => growthOf(user) >= 100;
export const farmGameOf = (user: User) => user.farm as StoredFarmGame | undefined;

/** What somebody has earned around the game and finds in it. */
function farmSuppliesOf(user: User) {
  user.farmRewards ??= { water: 0, fertilizer: 0 };
  return user.farmRewards as Record<'water' | 'fertilizer', number>;
}

export function addFarmSupplies(user: User, { water = 0, fertilizer = 0 }: RewardAmounts) {
  const stock = farmSuppliesOf(user);
  stock.water += water;
  stock.fertilizer += fertilizer;
}

/** Those that were sent home, the latest first. */
const endedGamesOf = (user: User) => (user.endedGames as StoredFarmGame[] | undefined) ?? [];

/** The farming game. The record of a user holds the running one as `farm`. */
export function farm({
  certifications,
  clock,
  farmInvitations,
  orders,
  products,
  rewards,
}: Database): Feature {
  const game = (call: Call) => ({ data: farmGameOf(requireUser(call)) ?? {} });
  const stateOf = (call: Call) => {
    const user = requireUser(call);
    const { itemType: crop } = farmGameOf(user) ?? {};
    const names = farmInvitations.friendsOf(user).map(({ userName }) => userName);
    const company = [
      names.length && `농장 친구 ${names.join(', ')}`,
      farmInvitations.by(user, 'puppy').length && '바둑이가 함께 살아요',
    ];
    return {
      status: 200,
      data: {
        ...farmSuppliesOf(user),
        crop,
        growth: growthOf(user),
        key: farmGameKeyOf(user),
        finished: rewards.today(user).map(({ name }) => name),
        company: company.filter(Boolean).join(' · '),
      },
    };
  };
  const care = (means: keyof typeof careCosts) => (call: Call) => {
    const user = requireUser(call);
    const stock = farmSuppliesOf(user);
    const running = farmGameOf(user);
    if (!running || isRipe(user) || stock[means] < careCosts[means]) throw new HttpError(409);
    stock[means] -= careCosts[means];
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
        data: { key: farmGameKeyOf(requireUser(call)) },
      }),
      'GET /grovio-backend/games/local/state': stateOf,
      'PUT /grovio-backend/games/local/planting': (call) => {
        const user = requireUser(call);
        const itemType = String(call.query.crop);
        if (farmGameOf(user) || !Object.hasOwn(crops, itemType)) throw new HttpError(409);
        user.farm = {
          _id: farmGameKeyOf(user),
          itemType,
          createdAt: clock.now(),
        } satisfies StoredFarmGame;
        if (!user.harvests) addFarmSupplies(user, { water: firstWater });
        return stateOf(call);
      },
      'PUT /grovio-backend/games/local/moving': (call) => {
        const user = requireUser(call);
        user.permanentMarks = { ...user.permanentMarks, grovioFlag: 'v2' };
        return stateOf(call);
      },
      'PUT /grovio-backend/games/local/water': care('water'),
      'PUT /grovio-backend/games/local/fertilizer': care('fertilizer'),
      'GET /grovio-backend/games/general/get-specific-info-from-latests': (call) => {
        const user = requireUser(call);
        const latest = farmGameOf(user) ?? endedGamesOf(user)[0];
        return { data: latest && { ...latest, userId: user._id } };
      },
      /** The order that harvests the crop, and what was ordered. */
      'PUT /grovio-backend/games/update/update-specific-field': (call) => {
        const user = requireUser(call);
        const { fieldName, value } = call.body;
        const running = farmGameOf(user);
        if (running && fieldName === 'orderId' && orders.mine(user, value)?.payedAt)
          running.orderId = value;
        return {};
      },
      /** The crop is on its way, and the ground is free for the next one, which has another key. */
      'PUT /grovio-backend/games/grovio-shipping': (call) => {
        const user = requireUser(call);
        const running = farmGameOf(user);
        if (!isRipe(user) || !running?.orderId || running.itemType !== call.query.itemType)
          throw new HttpError(400);
        const harvests = ((user.harvests as number) ?? 0) + 1;
        const endedGames = [running, ...endedGamesOf(user)];
        Object.assign(user, { farm: undefined, growth: 0, endedGames, harvests });
        return {};
      },
      /** Months of watering are in it. */
      'PUT /grovio-backend/games/admin/re-harvest': (call) => {
        const user = requireUser(call);
        const { userId, historyData } = call.body;
        const ended = endedGamesOf(user).find(({ _id }) => _id === historyData);
        const isCancelled = orders.mine(user, ended?.orderId)?.status.startsWith('canceled');
        if (userId !== user._id || farmGameOf(user) || !isCancelled) throw new HttpError(400);
        const endedGames = endedGamesOf(user).filter((each) => each !== ended);
        Object.assign(user, { farm: ended, growth: 100, endedGames });
        return {};
      },
      /** The product that stands for a grown crop. */
      'GET /backend/items/grovio-item-id': (call) => {
        const user = requireUser(call);
        const picture = `basket:${farmGameOf(user)?.itemType}`;
        const harvest = products.harvests.find((each) => each.picture === picture);
        return { data: isRipe(user) ? harvest?._id : undefined };
      },
      'GET /backend/users/authenticated-users': (call) => {
        const user = requireUser(call);
        return { data: certifications.isKept(user) ? [{ _id: user._id }] : [] };
      },
      'GET /backend/users/authenticated-sub-users': () => ({
        data: [{ subUserIdList: [] }],
      }),
    },
  };
}
