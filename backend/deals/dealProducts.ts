import type { Database } from '../books/createDatabase';
import { currentVariantGroupOf, variantGroupOf } from '../catalogue/variantGroups';
import { ratingOf } from '../reviews/reviews';
import type { Product } from '../seeds/Product';
import { picturesOf } from '../seeds/productList';
import { stableId } from '../seeds/sellerList';
import type { Feature } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';
import { type Deal, deals } from './dealDefinitions';
import { endOf, productsIn } from './deals';

const categories: Record<string, number> = {
  FOOD: 3,
  LIFE: 5,
  FASHION: 0,
  BEAUTY: 1,
  HEALTH: 6,
  HOME_APPLIANCE: 8,
  LIVING: 9,
};

/** The products of one deal, for lists that ask by GraphQL. */
export function dealProducts(books: Database): Feature {
  const dealWith = (dealId: string) =>
    deals.find(({ name }) => stableId(`deal ${name}`) === dealId);
  const pageOf = (
    isWanted: (deal: Deal) => boolean,
    category: number | undefined,
    paging: Paging,
    origin: string,
  ) => {
    const nodeOf = (product: Product, displayOrder: number) => {
      const before = variantGroupOf(product);
      const now = currentVariantGroupOf(product, books.clock.now());
      const { count, average } = ratingOf(product);
      return {
        _id: stableId(`deal product ${product._id}`),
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
    const offered = deals
      .filter((deal) => isWanted(deal) && endOf(deal, books.clock.now()))
      .flatMap((deal) => productsIn(books, deal))
      .filter(({ largeCategoryId }) => category === undefined || largeCategoryId === category);
    return toConnection(offered, paging, 25, { nodeOf });
  };
  return {
    queries: {
      dealProductsOfDeal: ({ dealId, ...paging }: { dealId: string } & Paging, { origin }) =>
        pageOf((deal) => deal === dealWith(dealId), undefined, paging, origin),
      /** Whatever is in a time deal at this moment. */
      dealProducts: (
        {
          dealId,
          timeDealCategory = 'ALL',
          ...paging
        }: { dealId: string; timeDealCategory?: string | null } & Paging,
        { origin },
      ) =>
        pageOf(
          ({ type }) => type === dealWith(dealId)?.type,
          categories[timeDealCategory ?? 'ALL'],
          paging,
          origin,
        ),
    },
  };
}
