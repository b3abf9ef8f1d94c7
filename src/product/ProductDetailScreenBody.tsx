import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { ProductDetailScreenBody_Product$key } from './__generated__/ProductDetailScreenBody_Product.graphql';
import { convertV2DealTypeToLegacyDealType } from './convertV2DealTypeToLegacyDealType';
import { ProductDetailMainImages } from './ProductDetailMainImages';
import { ProductDetailScreenBodyLayout } from './ProductDetailScreenBodyLayout';
import { useProductCoupons } from './useProductCoupons';

interface Props {
  params: ProductDetailScreenParams;
  productRef: ProductDetailScreenBody_Product$key;
  /** The days on which no parcel leaves, as 2026-12-25. */
  holidays: readonly string[];
}

/** Decides what the page of a loaded product shows. */
export const ProductDetailScreenBody = observer(function ProductDetailScreenBody({
  productRef,
}: Props) {
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenBody_Product on Product
      @argumentDefinitions(
        dealType: { type: "String" }
        isCPMItem: { type: "Boolean" }
        useFallback: { type: "Boolean" }
      ) {
        _id
        mainImageUris
        deal(dealType: $dealType, useFallback: $useFallback) {
          type
        }
        dealV2(isCPMItem: $isCPMItem) {
          dealType
        }
        ...ProductDetailMainImages_Product
      }
    `,
    productRef,
  );
  const dealType = product.dealV2?.dealType
    ? convertV2DealTypeToLegacyDealType(product.dealV2.dealType)
    : product.deal?.type;
  useProductCoupons(product._id, dealType ?? undefined);

  return (
    <ProductDetailScreenBodyLayout
      key={product._id}
      topStickyNode={null}
      mainImageSliderNode={
        product.mainImageUris.length > 0 && <ProductDetailMainImages productRef={product} />
      }
      heroSectionNode={null}
      myTeamDealNode={null}
      optionSelectNode={null}
      teamDealsNode={null}
      reviewSectionNode={null}
      sellerInfoNode={null}
      bodyNode={null}
      informationNode={null}
      openTeamDealSection={null}
      listHeaderNode={null}
      selectedOptionFooterNode={null}
      bottomBarNode={null}
    />
  );
});
