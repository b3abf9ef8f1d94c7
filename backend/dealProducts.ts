/*
 * Answers a GraphQL query for the products of one deal, page by page. It finds the deal by id,
 * collects the products that currently belong to it and leaves out those that are sold out. nodeOf
 * then puts original and deal prices side by side. An unknown id gives an empty list, not an
 * error.
 */
import type { Books } from './books/createBooks';
import { deals, productsIn } from './deals';
import { ratingOf } from './reviews';
import type { Product } from './seeds/Product';
import { picturesOf } from './seeds/productList';
import { idOf } from './seeds/sellerList';
import type { Feature } from './server/Backend';
import { connection, type Paging } from './server/connection';
import { groupOf } from './variantGroups';

/** The products of one deal, for lists that ask by GraphQL. */
export const dealProducts = (books: Books): Feature => ({
  queries: {
    dealProductsOfDeal: ({ dealId, ...paging }: { dealId: string } & Paging, { origin }) => {
      // Deals don't store an id. It is derived from the name in the same way as in deals.ts, so
      // that an id from dealsV2 works here.
      const deal = deals.find(({ name }) => idOf(`deal ${name}`) === dealId);
      const products = deal ? productsIn(books, deal).filter(({ soldOut }) => !soldOut) : [];
      const nodeOf = (product: Product, displayOrder: number) => {
        // Called without the deal for the original prices, and with it for the deal prices.
        const before = groupOf(product);
        const now = groupOf(product, deal);
        const { count, average } = ratingOf(product);
        return {
          _id: idOf(`deal product ${product._id}`),
          productId: product._id,
          mongoProductId: product._id,
          title: product.title,
          imageUrl: picturesOf(product, origin)[0],
          displayOrder,
          priceInfo: {
            dealMinTeamPrice: now.minTeamPurchasePrice,
            dealMinIndividualPrice: now.minIndividualPurchasePrice,
            originalMinTeamPrice: before.minTeamPurchasePrice,
            originalMinIndividualPrice: before.minIndividualPurchasePrice,
          },
          review: { averageRating: average, totalReviewCount: count },
        };
      };
      return connection(products, paging, 25, { nodeOf });
    },
  },
});
