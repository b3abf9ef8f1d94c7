import { graphql, useFragment } from 'react-relay';
import { ProductCardReviewNode } from '../catalog/cards/ProductCardReviewNode';
import { ProductCardThumbnail } from '../catalog/cards/ProductCardThumbnail';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { ProductCardSalePriceText } from '../catalog/price/ProductCardSalePriceText';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { TextAtom } from '../ui/TextAtom';
import type { MyInfoRecentViewedProductItem_Product$key } from './__generated__/MyInfoRecentViewedProductItem_Product.graphql';

export const SIZE = 128;

/** A product that the buyer has looked at, small enough for a row. */
export function MyInfoRecentViewedProductItem({
  productRef,
  isFrom,
}: {
  productRef: MyInfoRecentViewedProductItem_Product$key;
  isFrom: string;
}) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment MyInfoRecentViewedProductItem_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
        ...useMoveToProductCallback_Product
        ...ProductCardSalePriceText_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const open = useMoveToProductCallback(product, () =>
    navigation.push('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent: 'MyInfo_visitedItems',
      isFrom,
    }),
  );
  return (
    <VerticalProductCardLayout
      imageNode={<ProductCardThumbnail productRef={product} />}
      onPress={open}
      reviewNode={<ProductCardReviewNode productRef={product} />}
      salePriceNode={<ProductCardSalePriceText productRef={product} />}
      style={{ width: SIZE }}
      titleNode={
        <TextAtom
          color="#18191B"
          fontSize={13}
          lineHeight={17}
          numberOfLines={1}
          text={product.title ?? ''}
        />
      }
    />
  );
}
