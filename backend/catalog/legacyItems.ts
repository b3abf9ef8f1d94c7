import type { Database } from '../database/createDatabase';
import { getAvailableDealProducts, getListedDeals, runningDealForUser } from '../deals/deals';
import type { Product } from '../seeds/Product';
import { stableId } from '../seeds/stableId';
import { type ApiRequest, type Feature, requireArray } from '../server/Feature';
import { getDealItems, optionsInfoOf, toLegacyItem, toPricedItem } from './itemRecords';

const pageSize = 32;

/** -1 stands for all categories. */
const isInCategory = ({ largeCategoryId }: Product, categoryId = '-1') =>
  Number(categoryId) < 0 || largeCategoryId === Number(categoryId);

export function legacyItemFeature(database: Database): Feature {
  const toItems = (matches: (Product | undefined)[], request: ApiRequest) =>
    matches
      .filter((product) => product !== undefined)
      .map((product) => toPricedItem(database, product, request));
  const findDeals = (type: string) => getListedDeals(type, database.clock.now());

  /** If `itemIndices` is empty, returns one page of the list. */
  const findDealItems = (type: string, itemIndices: number[], start: number, request: ApiRequest) =>
    getDealItems(
      database,
      type,
      request,
      (product) =>
        isInCategory(product, request.query.categoryId) &&
        (!itemIndices.length || itemIndices.includes(product.itemIndex)),
    )
      .filter(
        ({ minDealTeamPurchasePrice: price }) =>
          price <= (request.body?.condition?.priceUpperLimit ?? Number.POSITIVE_INFINITY),
      )
      .slice(itemIndices.length ? 0 : start, itemIndices.length ? undefined : start + pageSize);

  const getDealPage = (type: string, request: ApiRequest) => {
    const { id, loadedItemsNum } = request.query;
    const start = Number(loadedItemsNum ?? 0);
    const end = start + 20;
    const matches = getDealItems(
      database,
      type,
      request,
      (_product, { name }) => !id || stableId(`deal ${name}`) === id,
    );
    return {
      data: matches.slice(start, end),
      ...(end < matches.length && { nextPage: end }),
    };
  };

  const getItem = (request: ApiRequest) => ({
    data: toItems([database.products.findById(request.params.itemId)], request)[0],
  });

  return {
    rest: {
      'GET /backend/items/brand/new-brand-deal-items': (request) =>
        getDealPage('newBrandDeal', request),
      'GET /backend/items/main-banner-ad-items': (request) => getDealPage('mainBanner', request),
      'GET /backend/items/:itemId(^[0-9a-f]{24}$)': getItem,
      'GET /backend/items/v2/:itemId': getItem,
      // Contains the regular prices. The app adds the deals itself (`DealService`).
      'POST /backend/items/info-requests': ({ body, origin }) => ({
        data: requireArray<string>(body.itemIds).flatMap((itemId) => {
          const product = database.products.findById(itemId);
          return product && !product.soldOut ? toLegacyItem(product, origin) : [];
        }),
      }),
      'POST /backend/items/info-requests/total': (request) => ({
        data: toItems(requireArray(request.body.itemIds).map(database.products.findById), request),
      }),
      'POST /backend/items/info-requests/item-indices': (request) => ({
        status: 200,
        data: toItems(
          // `itemIndices` contains numbers or objects such as `{ index: 5 }`.
          requireArray<unknown>(request.body.itemIndices).map((each) =>
            database.products.findByIndex(Number(Object(each).index ?? each)),
          ),
          request,
        ).filter(({ soldOut }) => !soldOut),
      }),
      'GET /backend/items/sold-out': ({ query, user }) => {
        const product = database.products.findById(query.itemId);
        return {
          status: product ? 2000 : 404,
          data: product && {
            soldOut: product.soldOut,
            // The app refuses to pay if `updatedAt` is later than the order.
            updatedAt: new Date(0).toISOString(),
            optionsInfo: optionsInfoOf(
              product,
              runningDealForUser(database, user, product, { dealType: query.dealType }),
              query.dealType === 'cashbackDeal' ? database.clock.now() : undefined,
            ),
          },
        };
      },

      'GET /backend/items/v1/deal-items-indices': ({ query }) => ({
        data: requireArray<string>(JSON.parse(query.dealTypes || '[]'))
          .filter((type) => findDeals(type).length)
          .map((dealType) => ({
            dealType,
            itemIndices: findDeals(dealType)
              .flatMap((deal) => getAvailableDealProducts(database, deal))
              .map(({ itemIndex }) => itemIndex),
          })),
      }),
      'GET /backend/items/deal-items-v2': (request) => {
        const { dealType = 'timeDeal', loadedItemsNum, indexes } = request.query;
        const itemIndices = requireArray<number>(JSON.parse(indexes || '[]'));
        return {
          status: 200,
          data: findDealItems(dealType, itemIndices, Number(loadedItemsNum ?? 0), request),
          itemIndexes: findDeals(dealType)
            .flatMap((deal) => getAvailableDealProducts(database, deal))
            .filter((product) => isInCategory(product, request.query.categoryId))
            .map(({ itemIndex }) => itemIndex),
        };
      },
      'POST /backend/items/deal-items-v3': (request) => {
        const { dealType, itemIndices = [], loadNum = 0 } = request.body;
        return {
          status: 200,
          data: findDealItems(dealType, requireArray(itemIndices), loadNum, request),
        };
      },
      'GET /backend/items/ongoing-theme-deal-infos': () => ({ data: [] }),
    },
  };
}
