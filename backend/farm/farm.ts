/*
 * Keeps the farming game on the user's record: the current crop in `farm`, its progress in
 * `growth`, the supplies in `farmRewards` and past crops in `endedGames`. A crop is planted, cared
 * for until its growth is 100, linked to a paid order and then shipped, which frees the field for
 * the next one. The local routes that change the game answer with the complete state, so that the
 * page can redraw itself from the answer.
 */
import type { Database } from '../database/createDatabase';
import type { RewardAmounts } from '../database/RewardRepository';
import { type ApiRequest, type Feature, HttpError, requireUser } from '../server/Feature';
import type { User } from '../server/User';

/**
 * Stays in `user.farm` until it is shipped, then moves to `endedGames`. The `_id` is the harvest
 * key at the time of planting, by which a harvested crop is found again.
 */
interface StoredCrop {
  _id: string;
  itemType: string;
  createdAt: Date | string;
  finishedcompletedAt?: Date | string;
  /** If `true`, the user can harvest the crop without verifying their identity. */
  authenticateException?: boolean;
  /** The order for the harvested product. */
  orderId?: string;
}

/** Korean names of the crops, by type. */
export const crops: Record<string, string> = {
  potato: '감자',
  tomato: '토마토',
  carrot: '당근',
  onion: '양파',
};

/** Amount that one use consumes, in grams of water or units of fertilizer. */
const careCosts = { water: 10, fertilizer: 1 };
/**
 * In percent: from 0, a crop needs ten uses of water or fertilizer to ripen.
 */
export const growthPerCare = 10;
/**
 * Enough for three waterings, which bring the first crop to 30%.
 */
const firstWater = 30;

/** Returns a key that changes with each harvest. The app rejects orders with an outdated key. */
const harvestKeyOf = ({ _id, harvests = 0 }: User) => `farm-${_id}-${harvests}`;

/**
 * Growth is stored on the user and not on the crop, so code that replaces `user.farm` must set
 * `growth` as well.
 */
const growthOf = ({ growth = 0 }: User) => growth as number;
export const isRipe = (user: User) => growthOf(user) >= 100;
export const currentCropOf = (user: User) => user.farm as StoredCrop | undefined;

/**
 * Creates the empty supplies on first use and returns the stored object itself, so changes that
 * callers make to it are kept.
 */
function farmSuppliesOf(user: User) {
  user.farmRewards ??= { water: 0, fertilizer: 0 };
  return user.farmRewards as Record<'water' | 'fertilizer', number>;
}

/**
 * Takes any reward amounts but uses only water and fertilizer; an amount that is absent adds 0.
 */
export function addFarmSupplies(user: User, { water = 0, fertilizer = 0 }: RewardAmounts) {
  const supplies = farmSuppliesOf(user);
  supplies.water += water;
  supplies.fertilizer += fertilizer;
}

/** Returns the harvested crops, the latest first. */
const harvestedCropsOf = (user: User) => (user.endedGames as StoredCrop[] | undefined) ?? [];

export function farmFeature({
  certifications,
  clock,
  farmInvitations,
  orders,
  products,
  rewards,
}: Database): Feature {
  const game = (request: ApiRequest) => ({ data: currentCropOf(requireUser(request)) ?? {} });
  const getState = (request: ApiRequest) => {
    const user = requireUser(request);
    const { itemType: crop } = currentCropOf(user) ?? {};
    const names = farmInvitations.getFriends(user).map(({ userName }) => userName);
    // An empty list gives 0 instead of a text, and `filter(Boolean)` below removes it before the
    // join.
    const company = [
      names.length && `농장 친구 ${names.join(', ')}`,
      farmInvitations.findAccepted(user, 'puppy').length && '바둑이가 함께 살아요',
    ];
    return {
      status: 200,
      data: {
        ...farmSuppliesOf(user),
        crop,
        growth: growthOf(user),
        key: harvestKeyOf(user),
        finished: rewards.getToday(user).map(({ name }) => name),
        company: company.filter(Boolean).join(' · '),
      },
    };
  };
  // Creates the handler for one kind of supply. Water and fertilizer differ only in their cost;
  // both add the same growth.
  const careFor = (supply: keyof typeof careCosts) => (request: ApiRequest) => {
    const user = requireUser(request);
    const supplies = farmSuppliesOf(user);
    const currentGame = currentCropOf(user);
    // Refuses before anything is spent: without a crop, with a ripe one, or with too little
    // supply, such as 5 g of water where 10 g are needed.
    if (!currentGame || isRipe(user) || supplies[supply] < careCosts[supply])
      throw new HttpError(409);
    supplies[supply] -= careCosts[supply];
    user.growth = Math.min(100, growthOf(user) + growthPerCare);
    // Runs after the growth was raised, so it marks the use that reaches 100. Ripe crops are
    // refused above, so later requests can't move the time.
    if (isRipe(user)) currentGame.finishedcompletedAt = clock.now();
    return getState(request);
  };
  return {
    rest: {
      'GET /grovio-backend/games/general/get-specific-ongoing-grovio-info': game,
      'GET /grovio-backend/games/get-grovio-userdata': game,
      'GET /grovio-backend/games/key': (request) => ({
        status: 200,
        data: { key: harvestKeyOf(requireUser(request)) },
      }),
      'GET /grovio-backend/games/local/state': getState,
      'PUT /grovio-backend/games/local/planting': (request) => {
        const user = requireUser(request);
        const itemType = String(request.query.crop);
        // Planting over a current crop would lose it, so the field has to be empty.
        if (currentCropOf(user) || !Object.hasOwn(crops, itemType)) throw new HttpError(409);
        user.farm = {
          _id: harvestKeyOf(user),
          itemType,
          createdAt: clock.now(),
        } satisfies StoredCrop;
        // `harvests` is missing or 0 until the first crop is shipped, so later crops start without
        // this gift.
        if (!user.harvests) addFarmSupplies(user, { water: firstWater });
        return getState(request);
      },
      'PUT /grovio-backend/games/local/moving': (request) => {
        const user = requireUser(request);
        user.permanentMarks = { ...user.permanentMarks, grovioFlag: 'v2' };
        return getState(request);
      },
      'PUT /grovio-backend/games/local/water': careFor('water'),
      'PUT /grovio-backend/games/local/fertilizer': careFor('fertilizer'),
      'GET /grovio-backend/games/general/get-specific-info-from-latests': (request) => {
        const user = requireUser(request);
        // Falls back to the latest harvest between two crops. A user who never planted gets
        // undefined `data`.
        const latestGame = currentCropOf(user) ?? harvestedCropsOf(user)[0];
        return { data: latestGame && { ...latestGame, userId: user._id } };
      },
      /** Stores the id of the order for the harvested product. Ignores other fields. */
      'PUT /grovio-backend/games/update/update-specific-field': (request) => {
        const user = requireUser(request);
        const { fieldName, value } = request.body;
        const currentGame = currentCropOf(user);
        // The order must belong to this user and be paid, because shipping relies on `orderId` as
        // proof of an order.
        if (currentGame && fieldName === 'orderId' && orders.findForUser(user, value)?.payedAt)
          currentGame.orderId = value;
        return {};
      },
      /** Ends the game, so that the user can plant the next crop. */
      'PUT /grovio-backend/games/grovio-shipping': (request) => {
        const user = requireUser(request);
        const currentGame = currentCropOf(user);
        if (
          !isRipe(user) ||
          !currentGame?.orderId ||
          currentGame.itemType !== request.query.itemType
        )
          throw new HttpError(400);
        // Changes the harvest key, for example from `farm-u1-0` to `farm-u1-1`.
        const harvests = ((user.harvests as number) ?? 0) + 1;
        // New crops go to the front, since the lookup of the latest game reads index 0.
        const endedGames = [currentGame, ...harvestedCropsOf(user)];
        // Crop and growth are reset together; a growth left at 100 would make the next crop ripe
        // when planted.
        Object.assign(user, { farm: undefined, growth: 0, endedGames, harvests });
        return {};
      },
      /** Restores a harvested crop after its order was canceled. */
      'PUT /grovio-backend/games/admin/re-harvest': (request) => {
        const user = requireUser(request);
        const { userId, historyData } = request.body;
        // `historyData` is the `_id` of the harvested crop.
        const endedGame = harvestedCropsOf(user).find(({ _id }) => _id === historyData);
        // Undefined if the crop or its order isn't found, which the next check treats as not
        // canceled.
        const isCancelled = orders
          .findForUser(user, endedGame?.orderId)
          ?.status.startsWith('canceled');
        // Users can restore only their own crops, and only into an empty field, as the current
        // crop would be overwritten.
        if (userId !== user._id || currentCropOf(user) || !isCancelled) throw new HttpError(400);
        const endedGames = harvestedCropsOf(user).filter((each) => each !== endedGame);
        // The crop returns ripe and leaves the history. `harvests` keeps its count, so the next
        // crop still gets a key that wasn't used before.
        Object.assign(user, { farm: endedGame, growth: 100, endedGames });
        return {};
      },
      'GET /backend/items/grovio-item-id': (request) => {
        const user = requireUser(request);
        // Farm products are matched by picture: a potato crop looks for 'basket:potato'.
        const picture = `basket:${currentCropOf(user)?.itemType}`;
        const harvest = products.farmProducts.find((each) => each.picture === picture);
        return { data: isRipe(user) ? harvest?._id : undefined };
      },
      'GET /backend/users/authenticated-users': (request) => {
        const user = requireUser(request);
        return { data: certifications.isCertified(user) ? [{ _id: user._id }] : [] };
      },
      'GET /backend/users/authenticated-sub-users': () => ({
        data: [{ subUserIdList: [] }],
      }),
    },
  };
}
