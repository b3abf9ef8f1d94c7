/*
 * Pays the farm's quest rewards and serves the product lists that its quest screens show. A report
 * from the app is turned into a reward name, and that name decides what counts as the same reward:
 * handlers build it from a path, an id or a counter and hand it to `payReward`. The limits and
 * status queries read back the names that were paid today, so changing the format of a name also
 * affects them. The product routes share helpers that skip sold-out items or cut a deal list into
 * pages.
 */
import { getDealItems, toPricedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { RewardAmounts } from '../database/RewardRepository';
import { findSeller } from '../seeds/sellerList';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  requireArray,
  requireUser,
} from '../server/Feature';
import {
  payReward,
  rewardAlreadyPaidStatus,
  rewardPaidStatus,
  toSuccessFlagResponse,
} from './rewards';

/** The daily rewards. The keys begin with the path of the request. The amounts that the app sends are ignored. */
const quests: Record<string, RewardAmounts> = {
  'grovio-quest-list/complete-browsing-ad-item': { fertilizer: 1 },
  'grovio-quest-list/complete-ten-min-deal-browsing': { water: 30 },
  'grovio-quest-list/complete-brand-deal-browsing-ad-item': { water: 30 },
  'grovio-quest-list/complete-winner-deal-browsing-ad-item': { water: 10 },
  'grovio-quest-list/complete/recommend-item': { fertilizer: 1 },
  'grovio-quest-list/complete/timedeal-screen': { water: 30 },
  'grovio-quest-list/complete/grovio-ad-browsing': { water: 30 },
  'grovio-quest-list/complete/grovio-ad-browsing Grovio_brandAd': { water: 30 },
  'cpm/browsing-complete': { water: 30 },
  'all-brand-deal/cleared-browsing': { fertilizer: 2 },
  'deal-event/clear': { water: 10 },
  'personalized-shop/cleared-browsing': {},
  'update/give-reward homeBrowsingMission': { water: 30 },
  'update/give-reward browsingMission': { water: 10 },
  'update/give-reward personalizedShop': { water: 10 },
  'cleared-invite-quest': { fertilizer: 1 },
};
/**
 * Tested against the start of a reward name, not the full URL. Rewards that match are answered
 * with a success flag, the others with a status.
 */
const questsWithoutStatus = /^(all-brand-deal|personalized-shop|update)\//;
/**
 * Requests must send this same value as `event`. It also begins the names of the event's rewards,
 * which the status route looks for.
 */
const eventName = 'selmuV2';
/**
 * Each of these is recorded under a fixed name for 10g of water, unlike single treasures, whose
 * names are numbered.
 */
const eventQuests = ['browsing', 'adTreasureHuntComplete'];
/**
 * At 1g for each treasure, this caps a day's treasures at 50g of water.
 */
const maxTreasuresPerDay = 50;
/** Without this limit, made-up mission ids would earn unlimited rewards. */
const maxMissionsPerDay = 3;

/**
 * Both the step and the size of a page: with 32 items loaded, the next page covers positions 32 to
 * 63.
 */
const pageSize = 32;

export function farmQuestFeature(database: Database): Feature {
  const { rewards } = database;
  const payQuest = (request: ApiRequest, name: string, amounts: RewardAmounts) =>
    payReward(database, requireUser(request), name, amounts);
  // Covers today's rewards only. Rules that must outlast the day ask `rewards.has` instead.
  const getPaidToday = (request: ApiRequest) =>
    rewards.getToday(requireUser(request)).map(({ name }) => name);
  // The space after `kind` makes the match stop at a whole word, so `mission` counts `mission
  // shop` but wouldn't count a name such as `missions shop`. Names of counted rewards must
  // therefore keep this form.
  const countPaidToday = (request: ApiRequest, kind: string) =>
    getPaidToday(request).filter((name) => name.startsWith(`${kind} `)).length;

  // Keeps the order of the ids but drops unknown and sold-out products, so the result can be
  // shorter than the request and positions don't have to line up. Ids are converted to text before
  // the lookup because they come from request bodies.
  const toItems = (ids: readonly unknown[], request: ApiRequest) =>
    ids
      .map((id) => database.products.findById(String(id)))
      .filter((product) => product !== undefined && !product.soldOut)
      .map((product) => toPricedItem(database, product!, request));
  // Called below without its repository, so it must not rely on `this`.
  const { getOnSale } = database.products;

  const getPage = (dealType: string, request: ApiRequest) => {
    // The app names the number of loaded items in two ways, and without either the first page is
    // returned. A start beyond the end gives an empty page, and so does text that isn't a number,
    // because `slice` treats NaN as 0 for both ends.
    const start = Number(request.query.loadedItemsNum ?? request.query.loadedLength ?? 0);
    return getDealItems(database, dealType, request).slice(start, start + pageSize);
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.keys(quests).map((quest) => {
          // Keys that share a path, such as the three for `update/give-reward`, yield the same
          // route several times and the last one stays. That loses nothing, because the handler
          // depends only on the path and finds the exact key from the request.
          const [path] = quest.split(' ');
          const handleReport = (request: ApiRequest) => {
            const { loggingRewardName, enteringComponent } = request.body;
            // The more specific key is tried first. `Grovio_brandAd` on `grovio-ad-browsing` finds
            // the key with that suffix, while an unlisted component falls back to the bare path.
            // `update/give-reward` has no bare key, so an unlisted component there ends in a 400.
            const fullName = `${path} ${loggingRewardName ?? enteringComponent}`;
            const name = [fullName, path!].find((each) => Object.hasOwn(quests, each));
            if (!name) throw new HttpError(400);
            const status = payQuest(request, name, quests[name]!);
            return questsWithoutStatus.test(name) ? toSuccessFlagResponse(status) : { status };
          };
          return [`PUT /grovio-backend/games/${path}`, handleReport];
        }),
      ),
      'PUT /grovio-backend/games/grovio-quest-list/complete/cpcv-ad-browsing': (request) => {
        // Any type other than water, even a missing one, means fertilizer. Both choices share one
        // reward name, so they count as the same quest.
        const amounts = request.body.rewardType === 'water' ? { water: 30 } : { fertilizer: 1 };
        return {
          status: payQuest(request, 'grovio-quest-list/complete/cpcv-ad-browsing', amounts),
        };
      },
      'PUT /grovio-backend/games/grovio-quest-list/complete/seller-farm': (request) => {
        // The seller's id is part of the reward name, so visits to different sellers are separate
        // rewards. An unknown seller is answered with 400 before anything is paid.
        const seller = findSeller(request.body.sellerStoreId);
        return {
          status: seller ? payQuest(request, `seller-farm ${seller._id}`, { water: 20 }) : 400,
        };
      },
      'PUT /grovio-backend/games/photo-review/water': (request) => {
        const user = requireUser(request);
        const { _id: orderId } = request.body;
        // Searching only the user's own reviews keeps an order id of somebody else from counting.
        // A missing review and a review without photos are both refused.
        const review = database.reviews.findByUser(user).find((each) => each.orderId === orderId);
        if (!review?.photos.length) return { status: 401 };
        // The name holds the order's id, and `rewards.has` is asked before paying, so that an
        // order's photos aren't rewarded again on a later day.
        const name = `photo-review ${orderId}`;
        return {
          status: rewards.has(user, name)
            ? rewardAlreadyPaidStatus
            : payQuest(request, name, { water: 500 }),
        };
      },
      'POST /grovio-backend/games/daily-event-quest/clear': (request) => {
        const { questType } = request.body;
        const isTreasure = questType === 'adTreasureHuntIndividual';
        const treasureCount = countPaidToday(request, 'treasure');
        const isAvailable = isTreasure
          ? treasureCount < maxTreasuresPerDay
          : eventQuests.includes(questType);
        const rewardInfo = { water: isTreasure ? 1 : 10 };
        // The number of treasures already paid today makes each name new: the first is `treasure
        // 0` and the fiftieth `treasure 49`. At a count of 50 the check above fails.
        const name = isTreasure ? `treasure ${treasureCount}` : `${eventName} ${questType}`;
        // Payment comes last in this chain, so a wrong event or a used-up limit stops before
        // anything is paid. A repeated quest is reported as no success, still with status 200.
        const success =
          request.body.event === eventName &&
          isAvailable &&
          payQuest(request, name, rewardInfo) === rewardPaidStatus;
        return { status: 200, data: { success, ...(success && { rewardInfo }) } };
      },
      'GET /grovio-backend/games/daily-event-quest': (request) => {
        // The answer is a list rather than a flag: empty until the quest is paid today, then
        // holding its name.
        const completedName = `${eventName} adTreasureHuntComplete`;
        const adTreasureHuntComplete = getPaidToday(request).filter(
          (name) => name === completedName,
        );
        return { status: 200, data: { questInfo: { adTreasureHuntComplete } } };
      },
      'PUT /grovio-backend/games/update/increase-specific-field': () => ({}),
      /** Users who paid for their latest harvest get water or fertilizer. */
      'PUT /grovio-backend/games/update/give-reward-last-doc': (request) => {
        const user = requireUser(request);
        const { rewardType } = request.body;
        // Takes the first match in the order that `forUser` returns, so that order decides which
        // harvest counts. A match without a price, or with a price of 0, is refused below.
        const order = database.orders
          .forUser(user)
          .find(({ payedAt, itemInfo }) => payedAt && itemInfo.characteristicItem?.isGrovioItem);
        if (!order?.selectedOption?.teamPurchasePrice) throw new HttpError(400);
        const amounts = rewardType === 'water' ? { water: 1000 } : { fertilizer: 5 };
        // The reward type and the order's id together form the name, so each type is paid at most
        // once for an order. A repeated request changes nothing and still gets the normal empty
        // answer.
        const name = `${rewardType} for the harvest ${order._id}`;
        if (!rewards.has(user, name)) payReward(database, user, name, amounts, order._id);
        return {};
      },
      'PATCH /grovio-v2-backend/api/v1/browsing/complete': (request) => {
        const { referenceId } = request.body;
        const name = `mission ${referenceId}`;
        // A mission that is already paid today passes even at the limit, so a repeated report gets
        // the status of its reward instead of a 400. With `timeDeal`, `brandDeal` and `shop` paid,
        // `shop` still gets through but a fourth id doesn't.
        const isAvailable =
          countPaidToday(request, 'mission') < maxMissionsPerDay ||
          getPaidToday(request).includes(name);
        if (!isAvailable) throw new HttpError(400);
        return toSuccessFlagResponse(payQuest(request, name, { water: 10 }));
      },
      'GET /grovio-backend/games/secret/get-secret-scratch-hisotry': () => ({
        data: {
          secretScratchHistory: [
            { createdAt: database.clock.now().toISOString(), prize: 10, multiply: 3 },
          ],
        },
      }),

      'GET /backend/items/get-item-indicies-by-itemIds': ({ query }) => ({
        status: 200,
        data: [query.itemIds ?? []]
          .flat()
          .flatMap((ids: string) => ids.split(','))
          .flatMap((id) => database.products.findById(id)?.itemIndex ?? []),
      }),
      'GET /backend/items/winner-items/index': () => ({
        status: 200,
        data: getOnSale()
          .filter(({ itemIndex }) => itemIndex % 9 === 4)
          .map(({ _id, variants }) => ({
            itemWinnerItemId: _id,
            price: Math.ceil(variants[0]!.teamPurchasePrice * 1.12),
          })),
      }),
      'POST /backend/items/winner-items/data': (request) => ({
        status: 200,
        data: toItems(
          requireArray<{ itemWinnerItemId: string }>(request.body.itemIndices).map(
            ({ itemWinnerItemId }) => itemWinnerItemId,
          ),
          request,
        ),
      }),
      'GET /backend/items/fast-arrival-items/index': () => ({
        status: 200,
        data: getOnSale()
          .filter(({ isBaroArrive }) => isBaroArrive)
          .map(({ itemIndex }) => ({ index: itemIndex })),
      }),
      'POST /backend/items/fast-arrival-items/data': (request) => ({
        status: 200,
        data: toItems(
          requireArray<number>(request.body.itemIndices).map(
            (index) => database.products.findByIndex(Number(index))?._id,
          ),
          request,
        ),
      }),
      'POST /backend/ad/cpm/validate-ad-set-list': ({ body }) => ({
        status: 200,
        data: { validAdItemList: requireArray(body.adItemList) },
      }),
      /** Returns products of all crops, not only of the crop that the user has grown. */
      'GET /backend/items/grovio-harvest-items': (request) => ({
        data: Number(request.query.loadedItemsNum)
          ? []
          : database.products.farmProducts
              .filter(({ soldOut }) => !soldOut)
              .map((product) => ({ ...toPricedItem(database, product, request), psp: 0 })),
      }),
      'GET /backend/items/brand-deal-items': (request) => ({
        data: getPage('newBrandDeal', request),
      }),
      'GET /backend/items/deal-item-by-type': (request) => ({
        status: 200,
        data: getPage(request.query.dealType ?? '', request),
      }),
      'GET /backend/items/deals/half-day-deal': (request) => ({
        status: 200,
        data: ['halfDayDeal_part1', 'halfDayDeal_part2'].flatMap((type) => getPage(type, request)),
      }),
      'GET /backend/users/brand-deal-banners': ({ origin }) => ({
        status: 200,
        data: [{ banner: `${origin}/pictures/shop/shortBrands.png` }],
      }),
      'PUT /wempa-backend/toons/mission/giveReward': (request) => ({
        status: payQuest(request, `webtoon ${request.body.missionType?.type}`, {}),
      }),
      'GET /grovio-backend/games/get-last-cleared-invite-quest-time': (request) => ({
        buttonClickable: !getPaidToday(request).includes('cleared-invite-quest'),
      }),
    },
  };
}
