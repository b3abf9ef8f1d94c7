/*
 * Serves REST endpoints that list deal products and keep track of the offers a user has accepted.
 * Several handlers take the priced items of one deal type from `getDealItems` and reshape or cut
 * them for their response. The two handlers for the deal status share `database.dealOffers`: PUT
 * stores the end of an offer and GET reports it. deals.ts reads the same entries to decide whether
 * a list-only deal still applies to the user.
 */
import { getDealItems, toPricedItem } from '../catalog/itemRecords';
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { type Feature, requireUser } from '../server/Feature';
import { getListedDeals } from './deals';

const offerDurationMs = 3 * 60 * 60 * 1000;
const pageSize = 32;

/**
 * Depends only on the index, so a product is compared with the same competitor in every response.
 */
const competitorOf = ({ itemIndex }: Pick<Product, 'itemIndex'>) =>
  itemIndex % 2 ? 'naver' : 'coupang';
/**
 * Adds 15% and rounds up to a multiple of 100, so the competitor is never cheaper: 9,900 becomes
 * 11,385 and then 11,400.
 */
const competitorPrice = (price: number) => Math.ceil((price * 1.15) / 100) * 100;

export function legacyDealListFeature(database: Database): Feature {
  return {
    rest: {
      'GET /backend/items/categories/top-skus': (request) => {
        // A missing or empty condition is read as `{}`. The category is then `undefined`, which
        // selects no product that has a category.
        const { largeCategoryId } = JSON.parse(request.query.categoryCondition || '{}');
        // `filter` creates a new array, so `sort` doesn't reorder the list that `getListed`
        // returned. Sorting must come before `slice` to keep the 100 best sellers.
        return {
          status: 2000,
          data: database.products
            .getListed()
            .filter((product) => product.largeCategoryId === largeCategoryId)
            .sort((a, b) => b.totalOrderQuantity - a.totalOrderQuantity)
            .slice(0, 100)
            .map((product) => toPricedItem(database, product, request)),
        };
      },

      'GET /backend/users/random-deal-info': () => ({
        status: 200,
        data: getListedDeals('timeDeal', database.clock.now()).map(({ type, title }) => ({
          dealType: type,
          title,
        })),
      }),

      'GET /backend/items/price-lab/cheaper-choice': (request) => ({
        status: 200,
        data: getDealItems(database, 'mainBanner', request)
          .slice(0, 40)
          .map((item) => {
            // Just one of the two price fields is added, depending on the competitor. The spreads
            // keep the other fields of the item and of its `characteristicItem`.
            const price = competitorPrice(item.teamPurchasePrice);
            return {
              ...item,
              characteristicItem: {
                ...item.characteristicItem,
                ...(competitorOf(item) === 'naver'
                  ? { portfolioInfo: { naverPrice: price } }
                  : { coupangPrice: price }),
              },
            };
          }),
      }),

      'GET /backend/items/check-in-deal-items': (request) => {
        // The whole list is needed even for one page, because `total` counts all items.
        const all = getDealItems(database, 'checkInDeal', request);
        // The number of items already loaded serves as the offset. With 32 loaded, the response
        // holds the items at 32 to 63, and `skip` is 64.
        const start = Number(request.query.loadedItemsNum ?? 0);
        return {
          status: 200,
          data: all.slice(start, start + pageSize),
          skip: start + pageSize,
          total: all.length,
        };
      },
      'PUT /backend/users/daily-check-in/log-check-in-deal-screen': () => ({}),

      // The user pays the regular price for these products, and gets the discount back in points.
      'GET /backend/items/cashback-deal-items': (request) => {
        const start = Number(request.query.loadedItemsNum ?? 0);
        const data = getDealItems(database, 'timeDeal', request);
        return { status: 200, data: data.slice(start, start + pageSize) };
      },
      'GET /backend/items/visited-deal-items-v2': (request) => {
        const visitedProducts = database.visits
          .forUser(requireUser(request))
          .map(({ product }) => product);
        // `includes` compares objects, so the visits must refer to the same product objects that
        // `getDealItems` passes to this filter.
        const data = getDealItems(database, 'timeDeal', request, (product) =>
          visitedProducts.includes(product),
        );
        return { status: 200, data };
      },

      'GET /backend/items/lowest-price-deal-items': (request) => {
        const start = Number(request.query.loadedItemsNum ?? 0);
        return {
          data: getDealItems(database, 'timeDeal', request)
            .slice(start, start + pageSize)
            .map(({ _id, ...item }) => ({
              ...item,
              crawledItemTheLowest: { price: competitorPrice(item.minDealTeamPurchasePrice) },
              crawlingInfo: { source: competitorOf(item) },
            })),
        };
      },

      'GET /backend/users/deal/status': (request) => {
        // `endForUser` in deals.ts builds the same key from user id, space and deal type, so the
        // format must change in both places. The stored end is reported even after it has passed;
        // the comparison with the clock happens in `endForUser`.
        const endedAt = database.dealOffers.get(
          `${requireUser(request)._id} ${request.query.dealType}`,
        );
        return {
          status: 2000,
          data: { dealAuth: endedAt ? [{ dealType: request.query.dealType, endedAt }] : [] },
        };
      },
      'PUT /backend/users/deal/status': (request) => {
        const offerKey = `${requireUser(request)._id} ${request.body.dealType}`;
        // An offer accepted at 10:00 ends at 13:00. It is stored as an ISO string, which
        // `endForUser` parses back into a date.
        const end = new Date(database.clock.now().getTime() + offerDurationMs);
        // A user can't extend an offer by accepting it again.
        if (!database.dealOffers.has(offerKey))
          database.dealOffers.set(offerKey, end.toISOString());
        return {};
      },
    },
  };
}
