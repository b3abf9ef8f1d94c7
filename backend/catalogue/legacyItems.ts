import type { Database } from '../books/createDatabase';
import { dealsOnShow, productsIn, runningDealForUser } from '../deals/deals';
import type { Product } from '../seeds/Product';
import { stableId } from '../seeds/sellerList';
import { type Call, type Feature, requireArray } from '../server/Backend';
import { dealItems, optionsInfoOf, pricedItem } from './itemRecords';

const pageSize = 32;

/** All of them are in -1. */
const isInCategory = ({ largeCategoryId }: Product, categoryId = '-1') =>
  Number(categoryId) < 0 || largeCategoryId === Number(categoryId);

export function legacyItems(books: Database): Feature {
  const items = (found: (Product | undefined)[], call: Call) =>
    found
      .filter((product) => product !== undefined)
      .map((product) => pricedItem(books, product, call));
  const left = (found: (Product | undefined)[], call: Call) =>
    items(found, call).filter(({ soldOut }) => !soldOut);
  const ofType = (type: string) => dealsOnShow(type, books.clock.now());

  /** Some of a deal's products by their numbers, or a page of all. */
  const someOfDeal = (type: string, numbers: number[], start: number, call: Call) =>
    dealItems(
      books,
      type,
      call,
      (product) =>
        isInCategory(product, call.query.categoryId) &&
        (!numbers.length || numbers.includes(product.itemIndex)),
    )
      .filter(
        ({ minDealTeamPurchasePrice: price }) =>
          price <= (call.body?.condition?.priceUpperLimit ?? Number.POSITIVE_INFINITY),
      )
      // Whoever names products has counted them already.
      .slice(numbers.length ? 0 : start, numbers.length ? undefined : start + pageSize);

  /** A page of one deal's products, or of all of that type. */
  const pageOfDeal = (type: string, call: Call) => {
    const { id, loadedItemsNum } = call.query;
    const start = Number(loadedItemsNum ?? 0);
    const end = start + 20;
    const found = dealItems(
      books,
      type,
      call,
      (_product, { name }) => !id || stableId(`deal ${name}`) === id,
    );
    return {
      data: found.slice(start, end),
      ...(end < found.length && { nextPage: end }),
    };
  };

  const oneItem = (call: Call) => ({
    data: items([books.products.with(call.params.itemId)], call)[0],
  });

  return {
    rest: {
      'GET /backend/items/brand/new-brand-deal-items': (call) => pageOfDeal('newBrandDeal', call),
      'GET /backend/items/main-banner-ad-items': (call) => pageOfDeal('mainBanner', call),
      'GET /backend/items/:itemId(^[0-9a-f]{24}$)': oneItem,
      'GET /backend/items/v2/:itemId': oneItem,
      'POST /backend/items/info-requests': (call) => ({
        data: left(requireArray(call.body.itemIds).map(books.products.with), call),
      }),
      'POST /backend/items/info-requests/total': (call) => ({
        data: items(requireArray(call.body.itemIds).map(books.products.with), call),
      }),
      'POST /backend/items/info-requests/item-indices': (call) => ({
        status: 200,
        data: left(
          // Lists with advertising hold records.
          requireArray<unknown>(call.body.itemIndices).map((each) =>
            books.products.numbered(Number(Object(each).index ?? each)),
          ),
          call,
        ),
      }),
      'GET /backend/items/sold-out': ({ query, user }) => {
        const product = books.products.with(query.itemId);
        return {
          status: product ? 2000 : 404,
          data: product && {
            soldOut: product.soldOut,
            // Nothing changes in the shop by itself: whatever the buyer saw is still true.
            updatedAt: new Date(0).toISOString(),
            optionsInfo: optionsInfoOf(
              product,
              runningDealForUser(books, user, product, { dealType: query.dealType }),
              query.dealType === 'cashbackDeal' ? books.clock.now() : undefined,
            ),
          },
        };
      },

      'GET /backend/items/v1/deal-items-indices': ({ query }) => ({
        data: requireArray<string>(JSON.parse(query.dealTypes || '[]'))
          .filter((type) => ofType(type).length)
          .map((dealType) => ({
            dealType,
            itemIndices: ofType(dealType)
              .flatMap((deal) => productsIn(books, deal))
              .map(({ itemIndex }) => itemIndex),
          })),
      }),
      'GET /backend/items/deal-items-v2': (call) => {
        const { dealType = 'timeDeal', loadedItemsNum, indexes } = call.query;
        const numbers = requireArray<number>(JSON.parse(indexes || '[]'));
        return {
          status: 200,
          data: someOfDeal(dealType, numbers, Number(loadedItemsNum ?? 0), call),
          itemIndexes: ofType(dealType)
            .flatMap((deal) => productsIn(books, deal))
            .filter((product) => isInCategory(product, call.query.categoryId))
            .map(({ itemIndex }) => itemIndex),
        };
      },
      'POST /backend/items/deal-items-v3': (call) => {
        const { dealType, itemIndices = [], loadNum = 0 } = call.body;
        return {
          status: 200,
          data: someOfDeal(dealType, requireArray(itemIndices), loadNum, call),
        };
      },
      'GET /backend/items/ongoing-theme-deal-infos': () => ({ data: [] }),
    },
  };
}
