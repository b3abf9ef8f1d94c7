/*
 * Shows a product of a deal as a vertical card, together with a skeleton of the same shape. Both
 * fill the slots of one private layout, so their badge spacing can't drift apart. The card reads
 * the product through a Relay fragment and passes it on to the thumbnail, the price and the
 * navigation hook, whose own fragments are spread in it. A press opens the product screen with the
 * deal's type.
 */
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductCardThumbnailSkeleton } from '../../catalog/cards/ProductCardThumbnailSkeleton';
import { ProductDealBadge } from '../../catalog/cards/ProductDealBadge';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../../catalog/cards/VerticalProductCardLayout';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { Skeleton } from '../../ui/lists/Skeleton';
import { BlackText } from '../../ui/text/BlackText';
import type { VerticalDealProductCard_Product$key } from './__generated__/VerticalDealProductCard_Product.graphql';
import { NoBorderProductCardThumbnail } from './NoBorderProductCardThumbnail';
import {
  type DealCardSize,
  dealCardFont,
  ProductCardSalePriceWithDiscountPercent,
  ProductCardSalePriceWithDiscountPercentSkeleton,
} from './ProductCardSalePriceWithDiscountPercent';

/**
 * `titleTopBadgeNode` is left out because the layout builds it from `badgeNode`; a caller hands
 * over the bare badge without its spacing.
 */
interface LayoutProps
  extends Omit<ComponentProps<typeof VerticalProductCardLayout>, 'titleTopBadgeNode'> {
  badgeNode?: ReactNode;
  size: DealCardSize;
}

/**
 * The badge is wrapped only if there is one, so a product without a tag has no empty margin above
 * its title. 'flex-start' keeps the badge as wide as its content, where the default would stretch
 * it across the card.
 */
const NewVerticalDealProductCardLayout = ({ badgeNode, size, ...nodes }: LayoutProps) => (
  <VerticalProductCardLayout
    {...nodes}
    titleTopBadgeNode={
      badgeNode && (
        <View style={{ alignItems: 'flex-start', marginBottom: size === 'small' ? 4 : 6 }}>
          {badgeNode}
        </View>
      )
    }
  />
);

interface Props {
  productRef: VerticalDealProductCard_Product$key;
  size?: DealCardSize;
  isFrom: string;
  enteringComponent: string;
}

export function NewVerticalDealProductCard({
  productRef,
  size = 'medium',
  isFrom,
  enteringComponent,
}: Props) {
  const navigation = useAppNavigation();
  // The fragment is named after VerticalDealProductCard, not after this component, and the
  // products loader spreads it by that name. The deal and the price must receive the same two
  // arguments, because otherwise the badge and the price could belong to different deals.
  const product = useFragment(
    graphql`
      fragment VerticalDealProductCard_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        _id
        title
        deal(dealType: $dealType, useFallback: $useFallback) {
          type
          tagInfo {
            ...ProductDealBadge_ProductDealTagInfo
          }
        }
        ...ProductCardThumbnail_Product
        ...useMoveToProductCallback_Product
        ...ProductCardSalePriceWithDiscountPercent_Product
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productRef,
  );
  const tagInfo = product.deal?.tagInfo;
  // The type is taken from the deal that came back, the same one that supplies the badge. It's
  // undefined for a product without a deal.
  const open = useMoveToProductCallback(product, () =>
    navigation.navigate('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent,
      isFrom,
      type: product.deal?.type,
    }),
  );
  return (
    <NewVerticalDealProductCardLayout
      badgeNode={tagInfo && <ProductDealBadge dealTagInfoRef={tagInfo} />}
      imageNode={<NoBorderProductCardThumbnail productRef={product} />}
      onPress={open}
      salePriceNode={<ProductCardSalePriceWithDiscountPercent productRef={product} size={size} />}
      titleNode={
        <BlackText
          {...dealCardFont[size]}
          fontWeight="500"
          numberOfLines={2}
          text={product.title ?? ''}
        />
      }
      size={size}
    />
  );
}

/**
 * The two bars stand for a title of two lines. Each is 18 high with a margin of 1 above and below,
 * so they take 40 together, close to the 39.2 of two lines in the small font (2 × 19.6).
 */
export const NewVerticalDealProductCardSkeleton = ({ size = 'medium' }: Pick<Props, 'size'>) => (
  <NewVerticalDealProductCardLayout
    badgeNode={<Skeleton height={18} width={52} />}
    imageNode={<ProductCardThumbnailSkeleton borderRadius={0} />}
    salePriceNode={<ProductCardSalePriceWithDiscountPercentSkeleton size={size} />}
    titleNode={
      <>
        <Skeleton height={18} marginVertical={1} width="100%" />
        <Skeleton height={18} marginVertical={1} width="55%" />
      </>
    }
    size={size}
  />
);
