import type { Database } from '../books/createDatabase';
import type { RewardAmounts } from '../books/RewardRepository';
import { dealItems, pricedItem } from '../catalogue/itemRecords';
import { findSeller } from '../seeds/sellerList';
import { type Call, type Feature, HttpError, requireArray, requireUser } from '../server/Backend';
import { alreadyPaid, paid, payReward, successOf } from './rewards';

/**
 * What each quest pays once a day, whatever is reported: by its path below "/grovio-backend/games", and by the name that
 * the application gives where several share a path.
 */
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
/** The answer to these has no status. */
const questsWithoutStatus = /^(all-brand-deal|personalized-shop|update)\//;
const event = 'selmuV2';
const eventQuests = ['browsing', 'adTreasureHuntComplete'];
/** There are many treasures, each with a little water. */
const treasuresADay = 50;
/** The newer page of the game names its missions itself. */
const missionsADay = 3;

const pageSize = 32;

/** The quests of the farming game, and the shops that belong to them. */
export function farmQuests(books: Database): Feature {
  const { rewards } = books;
  const finish = (call: Call, name: string, goods: RewardAmounts) =>
    payReward(books, requireUser(call), name, goods);
  const finishedBy = (call: Call) => rewards.today(requireUser(call)).map(({ name }) => name);
  const countOf = (call: Call, kind: string) =>
    finishedBy(call).filter((name) => name.startsWith(`${kind} `)).length;

  const items = (ids: readonly unknown[], call: Call) =>
    ids
      .map((id) => books.products.with(String(id)))
      .filter((product) => product !== undefined && !product.soldOut)
      .map((product) => pricedItem(books, product!, call));
  const { onSale } = books.products;

  /** A page of the products in deals of that type, after those that the list has. */
  const page = (dealType: string, call: Call) => {
    const start = Number(call.query.loadedItemsNum ?? call.query.loadedLength ?? 0);
    return dealItems(books, dealType, call).slice(start, start + pageSize);
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.keys(quests).map((quest) => {
          const [path] = quest.split(' ');
          const report = (call: Call) => {
            const { loggingRewardName, enteringComponent } = call.body;
            const named = `${path} ${loggingRewardName ?? enteringComponent}`;
            const name = [named, path!].find((each) => Object.hasOwn(quests, each));
            if (!name) throw new HttpError(400);
            const status = finish(call, name, quests[name]!);
            return questsWithoutStatus.test(name) ? successOf(status) : { status };
          };
          return [`PUT /grovio-backend/games/${path}`, report];
        }),
      ),
      'PUT /grovio-backend/games/grovio-quest-list/complete/cpcv-ad-browsing': (call) => {
        const goods = call.body.rewardType === 'water' ? { water: 30 } : { fertilizer: 1 };
        return { status: finish(call, 'grovio-quest-list/complete/cpcv-ad-browsing', goods) };
      },
      'PUT /grovio-backend/games/grovio-quest-list/complete/seller-farm': (call) => {
        const seller = findSeller(call.body.sellerStoreId);
        return { status: seller ? finish(call, `seller-farm ${seller._id}`, { water: 20 }) : 400 };
      },
      /** For a review with a photo, once for each order. */
      'PUT /grovio-backend/games/photo-review/water': (call) => {
        const user = requireUser(call);
        const { _id: orderId } = call.body;
        const review = books.reviews.by(user).find((each) => each.orderId === orderId);
        if (!review?.photos.length) return { status: 401 };
        const name = `photo-review ${orderId}`;
        return {
          status: rewards.has(user, name) ? alreadyPaid : finish(call, name, { water: 500 }),
        };
      },
      'POST /grovio-backend/games/daily-event-quest/clear': (call) => {
        const { questType } = call.body;
        const isTreasure = questType === 'adTreasureHuntIndividual';
        const found = countOf(call, 'treasure');
        const isOpen = isTreasure ? found < treasuresADay : eventQuests.includes(questType);
        const rewardInfo = { water: isTreasure ? 1 : 10 };
        const name = isTreasure ? `treasure ${found}` : `${event} ${questType}`;
        const success =
          call.body.event === event && isOpen && finish(call, name, rewardInfo) === paid;
        return { status: 200, data: { success, ...(success && { rewardInfo }) } };
      },
      'GET /grovio-backend/games/daily-event-quest': (call) => {
        const complete = `${event} adTreasureHuntComplete`;
        const adTreasureHuntComplete = finishedBy(call).filter((name) => name === complete);
        return { status: 200, data: { questInfo: { adTreasureHuntComplete } } };
      },
      'PUT /grovio-backend/games/update/increase-specific-field': () => ({}),
      /** For what was bought along with the latest harvest. */
      'PUT /grovio-backend/games/update/give-reward-last-doc': (call) => {
        const user = requireUser(call);
        const { rewardType } = call.body;
        const order = books.orders
          .of(user)
          .find(({ payedAt, itemInfo }) => payedAt && itemInfo.characteristicItem?.isGrovioItem);
        if (!order?.selectedOption?.teamPurchasePrice) throw new HttpError(400);
        const goods = rewardType === 'water' ? { water: 1000 } : { fertilizer: 5 };
        const name = `${rewardType} for the harvest ${order._id}`;
        if (!rewards.has(user, name)) payReward(books, user, name, goods, order._id);
        return {};
      },
      'PATCH /grovio-v2-backend/api/v1/browsing/complete': (call) => {
        const { referenceId } = call.body;
        const name = `mission ${referenceId}`;
        const isOpen = countOf(call, 'mission') < missionsADay || finishedBy(call).includes(name);
        if (!isOpen) throw new HttpError(400);
        return successOf(finish(call, name, { water: 10 }));
      },
      'GET /grovio-backend/games/secret/get-secret-scratch-hisotry': () => ({
        data: {
          secretScratchHistory: [
            { createdAt: books.clock.now().toISOString(), prize: 10, multiply: 3 },
          ],
        },
      }),

      'GET /backend/items/get-item-indicies-by-itemIds': ({ query }) => ({
        status: 200,
        data: [query.itemIds ?? []]
          .flat()
          .flatMap((ids: string) => ids.split(','))
          .flatMap((id) => books.products.with(id)?.itemIndex ?? []),
      }),
      'GET /backend/items/winner-items/index': () => ({
        status: 200,
        data: onSale()
          .filter(({ itemIndex }) => itemIndex % 9 === 4)
          .map(({ _id, variants }) => ({
            itemWinnerItemId: _id,
            price: Math.ceil(variants[0]!.teamPurchasePrice * 1.12),
          })),
      }),
      'POST /backend/items/winner-items/data': (call) => ({
        status: 200,
        data: items(
          requireArray<{ itemWinnerItemId: string }>(call.body.itemIndices).map(
            ({ itemWinnerItemId }) => itemWinnerItemId,
          ),
          call,
        ),
      }),
      'GET /backend/items/fast-arrival-items/index': () => ({
        status: 200,
        data: onSale()
          .filter(({ isBaroArrive }) => isBaroArrive)
          .map(({ itemIndex }) => ({ index: itemIndex })),
      }),
      'POST /backend/items/fast-arrival-items/data': (call) => ({
        status: 200,
        data: items(
          requireArray<number>(call.body.itemIndices).map(
            (index) => books.products.numbered(Number(index))?._id,
          ),
          call,
        ),
      }),
      'POST /backend/ad/cpm/validate-ad-set-list': ({ body }) => ({
        status: 200,
        data: { validAdItemList: requireArray(body.adItemList) },
      }),
      /** Whoever has grown one crop may have another. */
      'GET /backend/items/grovio-harvest-items': (call) => ({
        data: Number(call.query.loadedItemsNum)
          ? []
          : books.products.harvests
              .filter(({ soldOut }) => !soldOut)
              .map((product) => ({ ...pricedItem(books, product, call), psp: 0 })),
      }),
      'GET /backend/items/brand-deal-items': (call) => ({
        data: page('newBrandDeal', call),
      }),
      'GET /backend/items/deal-item-by-type': (call) => ({
        status: 200,
        data: page(call.query.dealType ?? '', call),
      }),
      'GET /backend/items/deals/half-day-deal': (call) => ({
        status: 200,
        data: ['halfDayDeal_part1', 'halfDayDeal_part2'].flatMap((type) => page(type, call)),
      }),
      'GET /backend/users/brand-deal-banners': ({ origin }) => ({
        status: 200,
        data: [{ banner: `${origin}/pictures/shop/shortBrands.png` }],
      }),
      'PUT /wempa-backend/toons/mission/giveReward': (call) => ({
        status: finish(call, `webtoon ${call.body.missionType?.type}`, {}),
      }),
      'GET /grovio-backend/games/get-last-cleared-invite-quest-time': (call) => ({
        buttonClickable: !finishedBy(call).includes('cleared-invite-quest'),
      }),
    },
  };
}
