import { graphql, readInlineData } from 'react-relay';
import { discountRateOf } from '../catalog/price/discountRateOf';
import { savingOf } from '../catalog/price/savingOf';
import { convertDealProductToItem } from '../deals/brand/convertDealProductToItem';
import type { LegacyItem } from '../net/records/LegacyItem';
import type { useConvertDealProductToCashbackItem_dealProduct$key } from './__generated__/useConvertDealProductToCashbackItem_dealProduct.graphql';

/** Converts a deal's product to a `LegacyItem` whose `minDiscountAmount` is the cash back. */
export function convertDealProductToCashbackItem(
  product: useConvertDealProductToCashbackItem_dealProduct$key,
): LegacyItem {
  const dealProduct = readInlineData(
    graphql`
      fragment useConvertDealProductToCashbackItem_dealProduct on DealProduct @inline {
        _id
        ...useConvertDealProductToItem_dealProduct
      }
    `,
    product,
  );
  const item = convertDealProductToItem(dealProduct, 'newBrandDeal');
  const { individualPurchasePrice, teamPurchasePrice, minDealTeamPurchasePrice = 0 } = item;
  return {
    ...item,
    dealProductId: dealProduct._id ?? undefined,
    minDiscountAmount: savingOf(minDealTeamPurchasePrice, teamPurchasePrice),
    discountRate: discountRateOf(minDealTeamPurchasePrice, individualPurchasePrice),
  };
}
