import type { Database } from '../books/createDatabase';
import { ratingOf } from '../reviews/reviews';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Backend';
import { currentVariantGroupOf } from './variantGroups';

const otherShops = [
  { platform: 'naver', channelName: '네이버', factor: 1.08 },
  { platform: 'coupang', channelName: '쿠팡', factor: 1.14 },
  { platform: 'danawa', channelName: '다나와', factor: 1.03 },
];

/** What the same thing costs elsewhere, cheapest first, and here. */
function priceComparisonsOf(product: Product, now: Date) {
  const here = currentVariantGroupOf(product, now).minTeamPurchasePrice;
  const comparison = (platform: string, channelName: string, price: number) => ({
    platform,
    lowestTotalPrice: price,
    cheapestPriceComparison: { channelName, price, weight: 1 },
  });
  const elsewhere = otherShops.map(({ platform, channelName, factor }, at) => {
    const dearer = factor + ((product.itemIndex + at) % 5) / 20;
    return comparison(platform, channelName, Math.round((here * dearer) / 10) * 10);
  });
  return [
    ...elsewhere.sort((a, b) => a.lowestTotalPrice - b.lowestTotalPrice),
    comparison('zumivo', '주미보', here),
  ];
}

/** The catalogue of all shops, where one thing has one number wherever it is sold. */
export const skuCatalog = ({ clock, products }: Database): Feature => ({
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
