/*
 * Resolves sellers for GraphQL, by id or from a product, and computes their statistics and product
 * lists from the current products at each request. Nothing is cached here, so changes to products
 * or ratings show up at once.
 */
import type { Books } from './books/createBooks';
import { orderQuantityOf, ratingOf } from './reviews';
import type { Product } from './seeds/Product';
import { type Seller, sellerWith } from './seeds/sellerList';
import type { Feature } from './server/Backend';
import { connection, type Paging } from './server/connection';

/** The shops within the shop. */
export function sellers({ products }: Books): Feature {
  // `filter` returns a new array, so the sorting in `products` below doesn't reorder the shared
  // list.
  const productsOf = ({ _id }: Seller) => products.all.filter(({ sellerId }) => sellerId === _id);

  return {
    queries: { seller: ({ _id }: { _id: string }) => sellerWith(_id) },
    nodes: { Seller: sellerWith },
    fields: {
      Product: { seller: ({ sellerId }: Product) => sellerWith(sellerId) },
      Seller: {
        sellerImageUri: ({ _id }: Seller, _args: unknown, { origin }) =>
          `${origin}/pictures/sellers/${_id}.png`,
        pickUpAvailablePostCodes: () => [],
        legacySellerSellingItemStats: (seller: Seller) => {
          const selling = productsOf(seller);
          const ratings = selling.map(ratingOf);
          // Adds up single ratings across products, so a product with many ratings weighs more
          // than one with few. A total of 13 from 3 ratings is displayed as 4.3, and a seller
          // without ratings gets 0 instead of a division by zero.
          const count = ratings.reduce((sum, rating) => sum + rating.count, 0);
          const total = ratings.reduce((sum, rating) => sum + rating.total, 0);
          return {
            sellingItemCount: selling.length,
            totalOrderQuantity: selling.reduce((sum, each) => sum + orderQuantityOf(each), 0),
            totalRatingCount: count,
            totalRatingScore: total,
            displayRatingScore: count ? Math.round((total / count) * 10) / 10 : 0,
          };
        },
        /** Best rated first. */
        products: (seller: Seller, paging: Paging) =>
          connection(
            productsOf(seller).sort((a, b) => ratingOf(b).average - ratingOf(a).average),
            paging,
            20,
          ),
      },
    },
  };
}
