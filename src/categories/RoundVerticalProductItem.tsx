/*
 * Draws a product as a vertical card with rounded corners and opens its page on a press. A Relay
 * fragment supplies the data, small catalog components turn it into image, title, price and review
 * nodes, and `RoundVerticalProductItemLayout` arranges them.
 */
import { graphql, useFragment } from 'react-relay';
import { ProductCardReviewNode } from '../catalog/cards/ProductCardReviewNode';
import { ProductCardThumbnail } from '../catalog/cards/ProductCardThumbnail';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { ProductCardSalePriceText } from '../catalog/price/ProductCardSalePriceText';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { BlackText } from '../ui/text/BlackText';
import type { RoundVerticalProductItem_Product$key } from './__generated__/RoundVerticalProductItem_Product.graphql';
import { RoundVerticalProductItemLayout } from './RoundVerticalProductItemLayout';

interface Props {
  productRef: RoundVerticalProductItem_Product$key;
  isFrom: string;
  enteringComponent: string;
}

export function RoundVerticalProductItem({ productRef, isFrom, enteringComponent }: Props) {
  const navigation = useAppNavigation();
  // The same `product` object serves as fragment ref for the thumbnail, the reviews, the price and
  // the press hook, so removing a spread here would leave that child without data.
  const product = useFragment(
    graphql`
      fragment RoundVerticalProductItem_Product on Product
      @argumentDefinitions(
        dealType: { type: "String", defaultValue: null }
        useFallback: { type: "Boolean", defaultValue: null }
      ) {
        title
        _id
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
        ...useMoveToProductCallback_Product
        ...ProductCardSalePriceText_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  // The source is recorded in `ItemStore` before the push, so that a product page reading it while
  // mounting finds this card's `isFrom` and not that of an earlier one.
  const handlePress = useMoveToProductCallback(product, () => {
    ItemStore.setPreviousIsFromSettingBlockFlag(true);
    ItemStore.setPreviousIsFrom(isFrom);
    navigation.push('ProductDetailScreen', { itemId: product._id, enteringComponent, isFrom });
  });
  // The thumbnail has square corners because the layout already clips the whole card to its
  // rounded outline. A product without a title gets an empty text.
  return (
    <RoundVerticalProductItemLayout
      imageNode={<ProductCardThumbnail productRef={product} style={{ borderRadius: 0 }} />}
      onPress={handlePress}
      reviewNode={<ProductCardReviewNode productRef={product} />}
      salePriceNode={<ProductCardSalePriceText productRef={product} />}
      titleNode={<BlackText fontSize={14} numberOfLines={2} text={product.title ?? ''} />}
    />
  );
}
