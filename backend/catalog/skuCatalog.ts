import type { Database } from '../database/createDatabase';
import { ratingOf } from '../reviews/reviews';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Feature';
import { currentVariantGroupOf } from './variantGroups';

const otherShops = [
  { platform: 'naver', channelName: '네이버', factor: 1.08 },
  { platform: 'coupang', channelName: '쿠팡', factor: 1.14 },
  { platform: 'danawa', channelName: '다나와', factor: 1.03 },
];

/** The prices of other shops are made up. */
function priceComparisonsOf(product: Product, now: Date) {
  const ourPrice = currentVariantGroupOf(product, now).minTeamPurchasePrice;
  const createComparison = (platform: string, channelName: string, price: number) => ({
    platform,
    lowestTotalPrice: price,
    cheapestPriceComparison: { channelName, price, weight: 1 },
  });
  const otherComparisons = otherShops.map(({ platform, channelName, factor }, index) => {
    const priceFactor = factor + ((product.itemIndex + index) % 5) / 20;
    return createComparison(platform, channelName, Math.round((ourPrice * priceFactor) / 10) * 10);
  });
  return [
    ...otherComparisons.sort((a, b) => a.lowestTotalPrice - b.lowestTotalPrice),
    createComparison('zumivo', '주미보', ourPrice),
  ];
}

/** `skuCatalogId` identifies a product in the price comparison. */
export const priceComparisonFeature = ({ clock, products }: Database): Feature => ({
  queries: {
    priceComparisons: ({ skuCatalogId }: { skuCatalogId: string }) => {
      const product = products.all.find((each) => each.skuCatalogId === skuCatalogId);
      return (
        product && { _id: skuCatalogId, priceComparisons: priceComparisonsOf(product, clock.now()) }
      );
    },
  },
  fields: {
    Product: {
      skuCatalogMeta: (product: Product) => {
        const { skuCatalogId, skuCatalogGroupId } = product;
        if (!skuCatalogId) return null;
        const { count, average } = ratingOf(product);
        return {
          skuCatalogId,
          skuCatalogGroupId,
          skuId: String(900_000 + product.itemIndex),
          review: { skuCatalogId, avgOfReviewScore: average, totalRatingCount: count },
          priceComparisons: priceComparisonsOf(product, clock.now()),
        };
      },
    },
  },
});
