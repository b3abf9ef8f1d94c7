/*
 * Shows one viewed product as a vertical card with its price in this hour's deal, the discount
 * rate and a badge for the extra saving. The fragment reads two groups of prices: the usual ones,
 * and those of the deal, which may be missing. Rate and badge start from the same price but
 * compare it with different usual prices. The skeleton at the end fills the same slots of the
 * layout while products load.
 */
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ProductCardThumbnail } from '../../catalog/cards/ProductCardThumbnail';
import { ProductCardThumbnailSkeleton } from '../../catalog/cards/ProductCardThumbnailSkeleton';
import { useMoveToProductCallback } from '../../catalog/cards/useMoveToProductCallback';
import { VerticalProductCardLayout } from '../../catalog/cards/VerticalProductCardLayout';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { savingOf } from '../../catalog/price/savingOf';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { Skeleton } from '../../ui/lists/Skeleton';
import { BlackText } from '../../ui/text/BlackText';
import type { VisitedTimeDealItem_Product$key } from './__generated__/VisitedTimeDealItem_Product.graphql';
import { ExtraDiscountBadge } from './ExtraDiscountBadge';

interface Props {
  productRef: VisitedTimeDealItem_Product$key;
  enteringComponent: string;
  isFrom: string;
}

export function VisitedTimeDealItem({ productRef, enteringComponent, isFrom }: Props) {
  const navigation = useAppNavigation();
  // The defaults apply only if the parent passes no arguments. A parent that passes others must
  // use the same ones in its other product fragments, or they would read different prices.
  const product = useFragment(
    graphql`
      fragment VisitedTimeDealItem_Product on Product
      @argumentDefinitions(
        dealType: { type: "String", defaultValue: "timeDeal" }
        useFallback: { type: "Boolean", defaultValue: false }
      ) {
        _id
        title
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
  // A missing usual price becomes 0.
  const regularPrice = originalVariantGroup.minTeamPurchasePrice ?? 0;
  // Without a deal price the card falls back to the usual team price. Then `price` equals
  // `regularPrice`, and there is nothing to save.
  const price = dealVariantGroup?.minTeamPurchasePrice ?? regularPrice;
  // The saving is measured against the usual team price, but the rate against the price of buying
  // alone. With a deal at 6,900 won, a team price of 9,900 and an individual price of 10,000, that
  // is 3,000 won and 31%.
  const saving = savingOf(price, regularPrice);
  const rate = discountRateOf(price, originalVariantGroup.minIndividualPurchasePrice ?? 0);
  const open = useMoveToProductCallback(product, () =>
    openLegacyItem(navigation, {
      itemId: product._id,
      enteringComponent,
      isFrom,
      type: 'timeDeal',
    }),
  );
  // The rate is passed as 0 if there is no deal group, even when the team price is below the
  // individual one. The badge appears only for a saving above zero.
  return (
    <VerticalProductCardLayout
      bottomNode={saving > 0 && <ExtraDiscountBadge discount={saving} />}
      imageNode={<ProductCardThumbnail productRef={product} />}
      onPress={open}
      salePriceNode={
        <SalePrice
          label={priceLabel({ discountRate: dealVariantGroup ? rate : 0 })}
          amountProps={{ fontSize: 14 }}
          price={price}
        />
      }
      titleNode={<BlackText lineHeight={18} numberOfLines={2} text={product.title ?? ''} />}
    />
  );
}

/**
 * Each title bar takes 16 plus a margin of 1 above and below, which is the line height of 18 of
 * the real title. Two bars match its limit of two lines, so the card keeps its height when the
 * product arrives.
 */
export const VisitedTimeDealItemSkeleton = () => (
  <VerticalProductCardLayout
    bottomNode={<Skeleton borderRadius={5} height={20} width={102} />}
    imageNode={<ProductCardThumbnailSkeleton />}
    salePriceNode={
      <View style={styles.price}>
        <Skeleton height={16} width={32} />
        <Skeleton height={16} width={52} />
      </View>
    }
    titleNode={
      <>
        <Skeleton height={16} marginVertical={1} width="100%" />
        <Skeleton height={16} marginVertical={1} width="62%" />
      </>
    }
  />
);

const styles = StyleSheet.create({
  price: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
});
