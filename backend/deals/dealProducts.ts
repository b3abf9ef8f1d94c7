/*
 * Answers two GraphQL queries with pages of products from open deals. Both go through `getPage`,
 * which selects deals with the given test, drops the closed ones, gathers their available
 * products, filters these by category and leaves the paging to `toConnection`. The queries differ
 * in the test: one accepts a single deal, the other every deal of the same type.
 */
import { currentVariantGroupOf, variantGroupOf } from '../catalog/variantGroups';
import type { Database } from '../database/createDatabase';
import { ratingOf } from '../reviews/reviews';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { stableId } from '../seeds/stableId';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';
import { type Deal, deals } from './dealDefinitions';
import { getAvailableDealProducts, getDealEnd } from './deals';

/**
 * Translates category names to the `largeCategoryId` of products. `ALL` is left out on purpose of
 * the lookup: it gives `undefined`, which `getPage` treats as no filter.
 */
const categoryIds: Record<string, number> = {
  FOOD: 3,
  LIFE: 5,
  FASHION: 0,
  BEAUTY: 1,
  HEALTH: 6,
  HOME_APPLIANCE: 8,
  LIVING: 9,
};

export function dealProductsFeature(database: Database): Feature {
  // Ids are computed from the deal names, with the same text as in `toDealV2` in deals.ts. If the
  // two texts differed, no id sent to the client would be found here.
  const findDeal = (dealId: string) =>
    deals.find(({ name }) => stableId(`deal ${name}`) === dealId);
  const getPage = (
    isIncluded: (deal: Deal) => boolean,
    category: number | undefined,
    paging: Paging,
    origin: string,
  ) => {
    const toNode = (product: Product, displayOrder: number) => {
      // These two groups fill the two halves of `priceInfo`. Only the second depends on the time.
      const originalPrices = variantGroupOf(product);
      const currentPrices = currentVariantGroupOf(product, database.clock.now());
      const { count, average } = ratingOf(product);
      return {
        _id: stableId(`deal product ${product._id}`),
        productId: product._id,
        mongoProductId: product._id,
        title: product.title,
        imageUrl: pictureUrlsOf(product, origin)[0],
        displayOrder,
        priceInfo: {
          dealMinTeamPrice: currentPrices.minTeamPurchasePrice,
          dealMinIndividualPrice: currentPrices.minIndividualPurchasePrice,
          originalMinTeamPrice: originalPrices.minTeamPurchasePrice,
          originalMinIndividualPrice: originalPrices.minIndividualPurchasePrice,
        },
        review: { averageRating: average, totalReviewCount: count },
      };
    };
    // The category is compared with `undefined` because FASHION has the id 0, which a test for
    // truthiness would treat as no filter.
    const dealProducts = deals
      .filter((deal) => isIncluded(deal) && getDealEnd(deal, database.clock.now()))
      .flatMap((deal) => getAvailableDealProducts(database, deal))
      .filter(({ largeCategoryId }) => category === undefined || largeCategoryId === category);
    return toConnection(dealProducts, paging, 25, { toNode });
  };
  return {
    queries: {
      // For an unknown id `findDeal` returns `undefined`, which equals no deal, so the result is
      // an empty list rather than an error.
      dealProductsOfDeal: ({ dealId, ...paging }: { dealId: string } & Paging, { origin }) =>
        getPage((deal) => deal === findDeal(dealId), undefined, paging, origin),
      /** Products in all open deals of the same type as the given deal. */
      dealProducts: (
        {
          dealId,
          timeDealCategory = 'ALL',
          ...paging
        }: { dealId: string; timeDealCategory?: string | null } & Paging,
        { origin },
      ) =>
        getPage(
          ({ type }) => type === findDeal(dealId)?.type,
          categoryIds[timeDealCategory ?? 'ALL'],
          paging,
          origin,
        ),
    },
  };
}
