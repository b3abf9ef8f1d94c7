/*
 * Renders a card for a recently viewed product, along with a placeholder of the same layout. The
 * Relay fragment collects the data of the card's parts, and each part then reads its own share
 * through the product reference. The component itself uses only the id, title, deal tag and
 * variant groups, from which it derives the prices and the navigation.
 */
import { graphql, useFragment } from 'react-relay';
import { ProductCardReviewNode } from '../catalog/cards/ProductCardReviewNode';
import { ProductCardReviewNodeSkeleton } from '../catalog/cards/ProductCardReviewNodeSkeleton';
import { ProductCardThumbnail } from '../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailSkeleton } from '../catalog/cards/ProductCardThumbnailSkeleton';
import { ProductCardThumbnailTopDealBadge } from '../catalog/cards/ProductCardThumbnailTopDealBadge';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { FormerPrice } from '../catalog/price/FormerPrice';
import { ProductCardSalePriceText } from '../catalog/price/ProductCardSalePriceText';
import { ProductCardSalePriceTextSkeleton } from '../catalog/price/ProductCardSalePriceTextSkeleton';
import { useMinVariantGroupPrice } from '../catalog/price/useMinVariantGroupPrice';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { Skeleton } from '../ui/lists/Skeleton';
import { TextAtom } from '../ui/text/TextAtom';
import type { MyInfoRecentViewedProductItem_Product$key } from './__generated__/MyInfoRecentViewedProductItem_Product.graphql';

/**
 * The thumbnail's width, exported so that code around the card can use the same measure.
 */
export const SIZE = 128;

export function MyInfoRecentViewedProductItem({
  productRef,
  isFrom,
}: {
  /**
   * This is an opaque fragment reference, not the product's data. The parent's query must spread
   * the fragment, and its fields become readable only through `useFragment`.
   */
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
        deal(dealType: $dealType, useFallback: $useFallback) {
          tagInfo {
            ...ProductCardThumbnailTopDealBadge_ProductDealTagInfo
          }
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          ...useMinVariantGroupPrice_VariantGroups
        }
        ...ProductCardThumbnail_Product
        ...ProductCardReviewNode_Product
        ...useMoveToProductCallback_Product
        ...ProductCardSalePriceText_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  // The lowest price for buying alone serves as the former price, next to the lowest team price.
  // With 9,000 alone and 7,000 in a team, `FormerPrice` gets 9,000 as `formerPrice` and 7,000 as
  // `price`. A missing price becomes 0.
  const { minIndividualPurchasePrice, minTeamPurchasePrice } = useMinVariantGroupPrice(
    product.variantGroups,
  );
  // A product may have no deal, or a deal without a tag. The thumbnail then gets no badge.
  const tagInfo = product.deal?.tagInfo;
  // `push` puts a new detail screen on the stack even if one is already there, so going back
  // returns to the previous product.
  const open = useMoveToProductCallback(product, () =>
    navigation.push('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent: 'MyInfo_visitedItems',
      isFrom,
    }),
  );
  return (
    <VerticalProductCardLayout
      imageNode={
        <ProductCardThumbnail productRef={product} width={SIZE}>
          {tagInfo && <ProductCardThumbnailTopDealBadge dealTagInfoRef={tagInfo} />}
        </ProductCardThumbnail>
      }
      onPress={open}
      originalPriceNode={
        <FormerPrice
          color="#999999"
          fontSize={12}
          formerPrice={minIndividualPurchasePrice ?? 0}
          price={minTeamPurchasePrice ?? 0}
        />
      }
      reviewNode={<ProductCardReviewNode productRef={product} />}
      salePriceNode={<ProductCardSalePriceText productRef={product} />}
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

/**
 * It fills the same slots as the real card, so the layout stays similar when the data arrives. A
 * slot added to the card needs a placeholder here too.
 */
export const MyInfoRecentViewedProductItemSkeleton = () => (
  <VerticalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    originalPriceNode={<Skeleton height={12} width="48%" />}
    reviewNode={<ProductCardReviewNodeSkeleton />}
    salePriceNode={<ProductCardSalePriceTextSkeleton />}
    titleNode={<Skeleton height={15} width="88%" />}
  />
);
