import type { Database } from '../database/createDatabase';
import { repurchaseCouponFieldsOf } from '../payments/afterPayment';
import { newestFirst, ratingOf, reviewsOf, toReviewRecord } from '../reviews/reviews';
import type { Product } from '../seeds/Product';
import { seededRandom } from '../seeds/seededRandom';
import { findSeller, type Seller } from '../seeds/sellerList';
import { type Feature, HttpError } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';

const reviewPageSize = 20;
/** A seller's list contains at most this many reviews of each product, because a product can have thousands. */
const maxReviewsPerProduct = 60;

export function sellerFeature(database: Database): Feature {
  const { accounts, clock, products } = database;
  const getProducts = ({ _id }: Seller) => products.all.filter(({ sellerId }) => sellerId === _id);

  const getStats = (seller: Seller) => {
    const all = getProducts(seller);
    const ratings = all.map(ratingOf);
    return {
      listedProducts: products.getListed().filter(({ sellerId }) => sellerId === seller._id),
      totalOrderQuantity: all.reduce((sum, each) => sum + each.totalOrderQuantity, 0),
      totalRatingCount: ratings.reduce((sum, rating) => sum + rating.count, 0),
      totalRatingScore: ratings.reduce((sum, rating) => sum + rating.total, 0),
    };
  };
  const includesSeller = (list: unknown, sellerId: string) =>
    Array.isArray(list) && list.includes(sellerId);

  return {
    rest: {
      'GET /backend/users/sellers-info': ({ query, origin }) => {
        const seller = findSeller(query.sellerId);
        if (!seller) throw new HttpError(404);
        const { listedProducts, ...stats } = getStats(seller);
        const followers = Math.floor(seededRandom(`followers ${seller._id}`)() * 12_000);
        const users = accounts.getAll();
        return {
          data: {
            _id: seller._id,
            sellerDisplayName: seller.displayName,
            sellerImageUri: `${origin}/pictures/sellers/${seller._id}.png`,
            followersNum:
              followers +
              users.filter((user) => includesSeller(user.followingSellerIds, seller._id)).length,
            alarmAgreeUsersNum: users.filter((user) =>
              includesSeller(user.alarmingSellerIds, seller._id),
            ).length,
            permanentMarks: repurchaseCouponFieldsOf(seller),
            sellerItemStats: {
              ...stats,
              items: listedProducts.map(({ _id, soldOut, isViralItem }) => ({
                itemId: _id,
                soldOut,
                characteristicItem: { isSecretItem: isViralItem },
              })),
            },
          },
        };
      },
      /**
       * Returns one page of reviews that are older than `createdAt`. The first page is requested without `createdAt`.
       */
      'POST /backend/users/sellers/reviews/info-requests': ({ body, origin }) => {
        const seller = findSeller(body.sellerId);
        const all = (seller ? getProducts(seller) : [])
          .flatMap((product) =>
            reviewsOf(product, clock.now(), origin)
              .sort(newestFirst)
              .slice(0, maxReviewsPerProduct),
          )
          .filter(({ createdAt }) => !body.createdAt || createdAt < body.createdAt)
          .sort(newestFirst)
          .slice(0, reviewPageSize);
        return { status: 2000, data: all.map((review) => toReviewRecord(database, review)) };
      },
    },
    queries: { seller: ({ _id }: { _id: string }) => findSeller(_id) },
    nodes: { Seller: findSeller },
    fields: {
      Product: { seller: ({ sellerId }: Product) => findSeller(sellerId) },
      Seller: {
        sellerImageUri: ({ _id }: Seller, _args: unknown, { origin }) =>
          `${origin}/pictures/sellers/${_id}.png`,
        pickUpAvailablePostCodes: () => [],
        legacySellerSellingItemStats: (seller: Seller) => {
          const { listedProducts, ...stats } = getStats(seller);
          const { totalRatingCount: count, totalRatingScore: total } = stats;
          return {
            ...stats,
            sellingItemCount: listedProducts.length,
            displayRatingScore: count ? Math.round((total / count) * 10) / 10 : 0,
          };
        },
        products: (seller: Seller, paging: Paging) =>
          toConnection(
            getStats(seller).listedProducts.sort(
              (a, b) => ratingOf(b).average - ratingOf(a).average,
            ),
            paging,
            20,
          ),
      },
    },
  };
}
