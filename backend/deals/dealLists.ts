import type { Database } from '../books/createDatabase';
import { dealItems, pricedItem } from '../catalogue/itemRecords';
import type { Product } from '../seeds/Product';
import { type Feature, requireUser } from '../server/Backend';
import { dealsOnShow } from './deals';

const offerMs = 3 * 60 * 60 * 1000;
const pageSize = 32;

/** What others take for the same: a little more, at one of two shops. */
const competitorOf = ({ itemIndex }: Pick<Product, 'itemIndex'>) =>
  itemIndex % 2 ? 'naver' : 'coupang';
const competitorPrice = (price: number) => Math.ceil((price * 1.15) / 100) * 100;

/** Lists of products at a special price that ask for no GraphQL. */
export function dealLists(books: Database): Feature {
  return {
    rest: {
      'GET /backend/items/categories/top-skus': (call) => {
        const { largeCategoryId } = JSON.parse(call.query.categoryCondition || '{}');
        return {
          status: 2000,
          data: books.products
            .offered()
            .filter((product) => product.largeCategoryId === largeCategoryId)
            .sort((a, b) => b.totalOrderQuantity - a.totalOrderQuantity)
            .slice(0, 100)
            .map((product) => pricedItem(books, product, call)),
        };
      },

      'GET /backend/users/random-deal-info': () => ({
        status: 200,
        data: dealsOnShow('timeDeal', books.clock.now()).map(({ type, title }) => ({
          dealType: type,
          title,
        })),
      }),

      'GET /backend/items/price-lab/cheaper-choice': (call) => ({
        status: 200,
        data: dealItems(books, 'mainBanner', call)
          .slice(0, 40)
          .map((item) => {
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

      'GET /backend/items/check-in-deal-items': (call) => {
        const all = dealItems(books, 'checkInDeal', call);
        const start = Number(call.query.loadedItemsNum ?? 0);
        return {
          status: 200,
          data: all.slice(start, start + pageSize),
          skip: start + pageSize,
          total: all.length,
        };
      },
      'PUT /backend/users/daily-check-in/log-check-in-deal-screen': () => ({}),

      // Bought outside of the deal, these pay back in points what it takes off.
      'GET /backend/items/cashback-deal-items': (call) => {
        const start = Number(call.query.loadedItemsNum ?? 0);
        const data = dealItems(books, 'timeDeal', call);
        return { status: 200, data: data.slice(start, start + pageSize) };
      },
      'GET /backend/items/visited-deal-items-v2': (call) => {
        const visited = books.visits.of(requireUser(call)).map(({ product }) => product);
        const data = dealItems(books, 'timeDeal', call, (product) => visited.includes(product));
        return { status: 200, data };
      },

      'GET /backend/items/lowest-price-deal-items': (call) => {
        const start = Number(call.query.loadedItemsNum ?? 0);
        return {
          data: dealItems(books, 'timeDeal', call)
            .slice(start, start + pageSize)
            .map(({ _id, ...item }) => ({
              ...item,
              crawledItemTheLowest: { price: competitorPrice(item.minDealTeamPurchasePrice) },
              crawlingInfo: { source: competitorOf(item) },
            })),
        };
      },

      'GET /backend/users/deal/status': (call) => {
        const endedAt = books.dealOffers.get(`${requireUser(call)._id} ${call.query.dealType}`);
        return {
          status: 2000,
          data: { dealAuth: endedAt ? [{ dealType: call.query.dealType, endedAt }] : [] },
        };
      },
      'PUT /backend/users/deal/status': (call) => {
        const offer = `${requireUser(call)._id} ${call.body.dealType}`;
        const end = new Date(books.clock.now().getTime() + offerMs);
        // Whoever takes it again gains no time.
        if (!books.dealOffers.has(offer)) books.dealOffers.set(offer, end.toISOString());
        return {};
      },
    },
  };
}
