import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductCardReviewNode } from '../catalog/cards/ProductCardReviewNode';
import { ProductCardThumbnail } from '../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailTopDealBadge } from '../catalog/cards/ProductCardThumbnailTopDealBadge';
import { RankBadge } from '../catalog/cards/RankBadge';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { ProductCardSalePriceText } from '../catalog/price/ProductCardSalePriceText';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';
import type { CategoryTopProductHorizontalScrollSectionItem_Product$key } from './__generated__/CategoryTopProductHorizontalScrollSectionItem_Product.graphql';

interface Props {
  productRef: CategoryTopProductHorizontalScrollSectionItem_Product$key;
  /** The product's rank, from 0. */
  index: number;
  categoryName?: string;
  enteringComponent: string;
  isFrom: string;
}

export function CategoryTopProductHorizontalScrollSectionItem({
  productRef,
  index,
  categoryName = '',
  enteringComponent,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment CategoryTopProductHorizontalScrollSectionItem_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        seller {
          _id
        }
        deal(dealType: $dealType, useFallback: $useFallback) {
          tagInfo {
            ...ProductCardThumbnailTopDealBadge_ProductDealTagInfo
          }
        }
        ...useMoveToProductCallback_Product
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
        ...ProductCardSalePriceText_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const handlePress = useMoveToProductCallback(product, () =>
    navigation.navigate('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent: enteringComponent || `Home_Best_Horizontal_${categoryName}`,
      isFrom,
    }),
  );
  const tagInfo = product.deal?.tagInfo;
  return (
    <VerticalProductCardLayout
      imageNode={
        <ProductCardThumbnail productRef={product} width={160}>
          <RankBadge index={index} size={32} />
          {tagInfo && <ProductCardThumbnailTopDealBadge dealTagInfoRef={tagInfo} />}
        </ProductCardThumbnail>
      }
      onPress={handlePress}
      reviewNode={<ProductCardReviewNode productRef={product} />}
      salePriceNode={
        <ProductCardSalePriceText
          couponTextStyle={styles.couponText}
          priceTextStyle={styles.priceText}
          productRef={product}
        />
      }
      titleNode={
        <TextAtom
          color={ColorPalette.black}
          lineHeight={18}
          numberOfLines={2}
          text={product.title ?? ''}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  couponText: { fontSize: 14, lineHeight: 16.8 },
  priceText: { fontSize: 18, lineHeight: 21.6 },
});
