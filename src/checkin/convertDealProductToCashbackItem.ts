import { graphql, readInlineData } from 'react-relay';
import type { LegacyItem } from '../net/records/LegacyItem';
import type { useConvertDealProductToCashbackItem_dealProduct$key } from './__generated__/useConvertDealProductToCashbackItem_dealProduct.graphql';

/** The product in the form of the older cards: the ordinary price, and what comes back of it. */
export function convertDealProductToCashbackItem(
  product: useConvertDealProductToCashbackItem_dealProduct$key,
): LegacyItem {
  const { _id, mongoProductId, title, imageUrl, priceInfo, review } = readInlineData(
    graphql`
      fragment useConvertDealProductToCashbackItem_dealProduct on DealProduct @inline {
        _id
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
  const itemId = mongoProductId ?? '';
  const teamPurchasePrice = priceInfo?.originalMinTeamPrice ?? 0;
  const totalRatingCount = review?.totalReviewCount ?? 0;
  return {
    _id: itemId,
    itemId,
    dealProductId: _id ?? undefined,
    itemTitle: title ?? '',
    mainImageUris: imageUrl ? [imageUrl] : [],
    teamPurchasePrice,
    individualPurchasePrice: priceInfo?.originalMinIndividualPrice ?? 0,
    minDiscountAmount: teamPurchasePrice - (priceInfo?.dealMinTeamPrice ?? 0),
    totalRatingCount,
    totalRatingScore: (review?.averageRating ?? 0) * totalRatingCount,
  };
}
