import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductCardThumbnail } from '../../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailSkeleton } from '../../catalog/cards/ProductCardThumbnailSkeleton';
import { ProductDealBadge } from '../../catalog/cards/ProductDealBadge';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../../catalog/cards/VerticalProductCardLayout';
import { wholeRate } from '../../catalog/price/wholeRate';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { won } from '../../text/won';
import { BlackText } from '../../ui/BlackText';
import { Skeleton } from '../../ui/lists/Skeleton';
import { RedText } from '../../ui/RedText';
import type { VerticalDealProductCard_Product$key } from './__generated__/VerticalDealProductCard_Product.graphql';

interface Props {
  productRef: VerticalDealProductCard_Product$key;
  isFrom: string;
  enteringComponent: string;
}

/** A product in the grid of a display, at the price of its deal. */
export function NewVerticalDealProductCard({ productRef, isFrom, enteringComponent }: Props) {
  const navigation = useAppNavigation();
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
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          originalVariantGroup {
            minTeamPurchasePrice
            minIndividualPurchasePrice
          }
          dealVariantGroup {
            minTeamPurchasePrice
          }
        }
        ...ProductCardThumbnail_Product
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  const { dealVariantGroup, originalVariantGroup } = product.variantGroups;
  const price =
    dealVariantGroup?.minTeamPurchasePrice ?? originalVariantGroup.minTeamPurchasePrice ?? 0;
  const rate = wholeRate(price, originalVariantGroup.minIndividualPurchasePrice ?? 0);
  const tagInfo = product.deal?.tagInfo;
  const open = useMoveToProductCallback(product, () =>
    navigation.navigate('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent,
      isFrom,
      type: product.deal?.type,
    }),
  );
  return (
    <VerticalProductCardLayout
      imageNode={<ProductCardThumbnail productRef={product} />}
      onPress={open}
      salePriceNode={
        <View style={styles.price}>
          {rate > 0 && <RedText fontWeight="bold" text={`${rate}%`} />}
          <BlackText fontWeight="bold" text={won(price)} />
        </View>
      }
      titleNode={
        <BlackText fontWeight="500" lineHeight={20} numberOfLines={2} text={product.title ?? ''} />
      }
      titleTopBadgeNode={
        tagInfo && (
          <View style={styles.badge}>
            <ProductDealBadge dealTagInfoRef={tagInfo} />
          </View>
        )
      }
    />
  );
}

export const NewVerticalDealProductCardSkeleton = () => (
  <VerticalProductCardLayout
    imageNode={<ProductCardThumbnailSkeleton />}
    salePriceNode={<Skeleton height={20} width={80} />}
    titleNode={
      <>
        <Skeleton height={18} marginVertical={1} width="100%" />
        <Skeleton height={18} marginVertical={1} width="55%" />
      </>
    }
    titleTopBadgeNode={<Skeleton height={18} marginVertical={2} width={52} />}
  />
);

const styles = StyleSheet.create({
  price: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  badge: { alignSelf: 'flex-start', marginBottom: 4 },
});
