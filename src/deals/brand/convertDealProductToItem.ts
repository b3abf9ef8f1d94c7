/*
 * Turns a product from the GraphQL deals into the record that the REST lists use, so that the same
 * list can show both.
 */
import { graphql, readInlineData } from 'react-relay';
import { savingOf } from '../../catalog/price/savingOf';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { useConvertDealProductToItem_dealProduct$key } from './__generated__/useConvertDealProductToItem_dealProduct.graphql';

/** `totalOrderQuantity` is missing, because `DealProduct` doesn't contain it. */
export function convertDealProductToItem(
  product: useConvertDealProductToItem_dealProduct$key,
  dealType: string,
): LegacyItem {
  // `readInlineData` isn't a hook, so this function can run for each product in a loop or a
  // callback.
  const { mongoProductId, title, imageUrl, priceInfo, review } = readInlineData(
    graphql`
      fragment useConvertDealProductToItem_dealProduct on DealProduct @inline {
        mongoProductId
        title
        imageUrl
        priceInfo {
          dealMinTeamPrice
          originalMinIndividualPrice
          originalMinTeamPrice
        }
        review {
          averageRating
          totalReviewCount
        }
      }
    `,
    product,
  );
  // A missing id becomes an empty string instead of an error, and the caller decides whether to
  // keep such an item.
  const _id = mongoProductId ?? '';
  const minDealTeamPurchasePrice = priceInfo?.dealMinTeamPrice ?? undefined;
  const individualPurchasePrice = priceInfo?.originalMinIndividualPrice ?? undefined;
  const totalRatingCount = review?.totalReviewCount ?? 0;
  // The record holds the sum of the ratings, not the average: an average of 4.5 from 20 reviews
  // gives a score of 90. Without reviews both numbers are 0.
  return {
    _id,
    itemId: _id,
    itemTitle: title ?? '',
    mainImageUris: imageUrl ? [imageUrl] : [],
    dealType,
    minDealTeamPurchasePrice,
    teamPurchasePrice: priceInfo?.originalMinTeamPrice ?? undefined,
    individualPurchasePrice,
    minDiscountAmount: savingOf(minDealTeamPurchasePrice, individualPurchasePrice),
    totalRatingCount,
    totalRatingScore: (review?.averageRating ?? 0) * totalRatingCount,
  };
}
