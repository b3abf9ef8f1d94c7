import type { Books } from '../books/createBooks';
import { dealItem, legacyItem } from '../catalogue/legacyItems';
import { deals, endOf, productsIn } from '../deals/deals';
import { dayOf } from '../seeds/koreanDays';
import { sellerWith } from '../seeds/sellerList';
import { type Call, type Feature, listOf, userOf } from '../server/Backend';
import { finish, finishedOn, type Reward } from './farm';

/** Paths below "/grovio-backend/games" that report a quest, and what each pays once a day, whatever else is reported. */
const quests: Record<string, Reward> = {
  'grovio-quest-list/complete-browsing-ad-item': { fertilizer: 1 },
  'grovio-quest-list/complete-ten-min-deal-browsing': { water: 30 },
  'grovio-quest-list/complete-brand-deal-browsing-ad-item': { water: 30 },
  'grovio-quest-list/complete-winner-deal-browsing-ad-item': { water: 10 },
  'grovio-quest-list/complete/recommend-item': { fertilizer: 1 },
  'grovio-quest-list/complete/timedeal-screen': { water: 30 },
  'grovio-quest-list/complete/grovio-ad-browsing': { water: 30 },
  'cpm/browsing-complete': { water: 30 },
  'all-brand-deal/cleared-browsing': { fertilizer: 2 },
  'deal-event/clear': { water: 10 },
  'personalized-shop/cleared-browsing': {},
  'cleared-invite-quest': { fertilizer: 1 },
};

/** Quests that share a path, by the name under which the application reports them. */
const namedQuests: Record<string, Reward> = {
  homeBrowsingMission: { water: 30 },
  browsingMission: { water: 10 },
  personalizedShop: { water: 10 },
};
const event = 'selmuV2';
const eventQuests = ['browsing', 'adTreasureHuntComplete'];
/** There are many treasures, each with a little water. */
const treasuresADay = 50;

const pageSize = 32;

/** The quests of the farming game, and the shops that belong to them. */
export function farmQuests(books: Books): Feature {
  const pay = (call: Call, name: string, reward: Reward) =>
    finish(books.clock.now(), userOf(call), name, reward);

  const items = (ids: readonly unknown[], { origin }: Call) =>
    ids
      .map((id) => books.products.with(String(id)))
      .filter((product) => product !== undefined && !product.soldOut)
      .map((product) => legacyItem(product!, origin));
  const onSale = () =>
    books.products.all.filter(({ soldOut, ageLimited }) => !soldOut && !ageLimited);

  /** A page of the products in deals of that type, after those that the list has. */
  const page = (dealType: string, { origin, query }: Call) => {
    const start = Number(query.loadedItemsNum ?? query.loadedLength ?? 0);
    return deals
      .filter(({ type }) => type === dealType)
      .flatMap((deal) => productsIn(books, deal).map((product) => ({ deal, product })))
      .filter(({ product }) => !product.soldOut)
      .slice(start, start + pageSize)
      .map(({ deal, product }) => dealItem(product, deal, origin, books.clock));
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.entries(quests).map(([path, reward]) => [
          `PUT /grovio-backend/games/${path}`,
          (call: Call) => {
            pay(call, path, reward);
            return { status: 200 };
          },
        ]),
      ),
      'PUT /grovio-backend/games/grovio-quest-list/complete/cpcv-ad-browsing': (call) => {
        const reward = call.body.rewardType === 'water' ? { water: 30 } : { fertilizer: 1 };
        pay(call, 'grovio-quest-list/complete/cpcv-ad-browsing', reward);
        return { status: 200 };
      },
      'PUT /grovio-backend/games/grovio-quest-list/complete/seller-farm': (call) => {
        const seller = sellerWith(call.body.sellerStoreId);
        if (!seller) return { status: 400 };
        pay(call, `seller-farm ${seller._id}`, { water: 20 });
        return { status: 200 };
      },
      'PUT /grovio-backend/games/photo-review/water': (call) => {
        const today = dayOf(books.clock.now());
        const isWritten = books.reviews
          .by(userOf(call))
          .some(({ photos, createdAt }) => photos.length && dayOf(new Date(createdAt)) === today);
        if (!isWritten) return { status: 401 };
        pay(call, 'photo-review', { water: 500 });
        return { status: 200 };
      },
      'PUT /grovio-backend/games/update/give-reward': (call) => {
        const name = String(call.body.loggingRewardName);
        if (!Object.hasOwn(namedQuests, name)) return { status: 400 };
        pay(call, name, namedQuests[name]!);
        return { status: 200 };
      },
      'POST /grovio-backend/games/daily-event-quest/clear': (call) => {
        const { questType } = call.body;
        const treasures = finishedOn(books.clock.now(), userOf(call)).filter((name) =>
          name.startsWith(`${event} treasure`),
        ).length;
        const isTreasure = questType === 'adTreasureHuntIndividual' && treasures < treasuresADay;
        const isKnown =
          call.body.event === event && (isTreasure || eventQuests.includes(questType));
        const rewardInfo = { water: isTreasure ? 1 : 10 };
        const name = `${event} ${isTreasure ? `treasure ${treasures}` : questType}`;
        const success = isKnown && pay(call, name, rewardInfo);
        return { status: 200, data: { success, ...(success && { rewardInfo }) } };
      },
      'GET /grovio-backend/games/daily-event-quest': (call) => {
        const finished = finishedOn(books.clock.now(), userOf(call));
        const complete = `${event} adTreasureHuntComplete`;
        const adTreasureHuntComplete = finished.filter((name) => name === complete);
        return { status: 200, data: { questInfo: { adTreasureHuntComplete } } };
      },
      'PUT /grovio-backend/games/update/increase-specific-field': () => ({ status: 200 }),
      'PUT /grovio-backend/games/update/update-specific-field': () => ({ status: 200 }),
      'PUT /grovio-backend/games/update/give-reward-last-doc': () => ({ status: 200 }),
      'PATCH /grovio-v2-backend/api/v1/browsing/complete': (call) => {
        pay(call, 'mission', { water: 10 });
        return { status: 200, data: { referenceId: call.body.referenceId } };
      },
      'GET /grovio-backend/games/secret/get-secret-scratch-hisotry': () => ({
        status: 200,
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
          listOf<{ itemWinnerItemId: string }>(call.body.itemIndices).map(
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
          listOf<number>(call.body.itemIndices).map(
            (index) => books.products.numbered(Number(index))?._id,
          ),
          call,
        ),
      }),
      'POST /backend/ad/cpm/validate-ad-set-list': ({ body }) => ({
        status: 200,
        data: { validAdItemList: listOf(body.adItemList) },
      }),
      /** Whoever has grown one crop may have another. */
      'GET /backend/items/grovio-harvest-items': (call) => ({
        status: 200,
        data: Number(call.query.loadedItemsNum)
          ? []
          : books.products.all
              .filter(({ isGrovioItem, soldOut }) => isGrovioItem && !soldOut)
              .map((product) => ({ ...legacyItem(product, call.origin), psp: 0 })),
      }),
      'GET /backend/items/brand-deal-items': (call) => ({
        status: 200,
        data: page('newBrandDeal', call),
      }),
      'GET /backend/items/deal-item-by-type': (call) => ({
        status: 200,
        data: page(call.query.dealType ?? '', call),
      }),
      'GET /backend/items/deals/half-day-deal': (call) => ({
        status: 200,
        data: deals
          .filter((deal) => deal.type.startsWith('halfDayDeal') && endOf(deal, books.clock.now()))
          .flatMap(({ type }) => page(type, call)),
      }),
      'GET /backend/users/brand-deal-banners': ({ origin }) => ({
        status: 200,
        data: [{ banner: `${origin}/pictures/shop/shortBrands.png` }],
      }),
      'PUT /drama-backend/mission/browsing': () => ({ status: 200 }),
      'PUT /wempa-backend/toons/mission/giveReward': (call) => ({
        status: pay(call, `webtoon ${call.body.missionType?.type}`, {}) ? 200 : 202,
      }),
      'GET /grovio-backend/games/get-last-cleared-invite-quest-time': (call) => ({
        buttonClickable: !finishedOn(books.clock.now(), userOf(call)).includes(
          'cleared-invite-quest',
        ),
      }),
    },
  };
}
