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

/** Ripe crops that came back while another one was growing. */
const waitingOf = (user: User) => (user.waitingCrops as Game[] | undefined) ?? [];

/** The crop is on its way, and the ground is free for the next one, which has another key. Gives what was sent. */
export function sendCrop(user: User) {
  if (!isRipe(user)) return undefined;
  const sent = gameOf(user);
  const [next, ...waitingCrops] = waitingOf(user);
  Object.assign(user, {
    farm: next,
    growth: next ? 100 : 0,
    waitingCrops,
    harvests: ((user.harvests as number) ?? 0) + 1,
  });
  return sent;
}

/** Months of watering are in it: whatever grows now, it is harvested once more. */
export function bringBackCrop(user: User, crop: Game) {
  if (gameOf(user)) user.waitingCrops = [...waitingOf(user), crop];
  else Object.assign(user, { farm: crop, growth: 100 });
}

/** The farming game. The record of a user holds the running one as `farm`. */
export function farm({
  certifications,
  clock,
  farmInvitations,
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
      waitingOf(user).length && `다 자란 작물 ${waitingOf(user).length}개가 다음 수확을 기다려요`,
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
      /** The payment has sent the crop. */
      'PUT /grovio-backend/games/grovio-shipping': () => ({}),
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
