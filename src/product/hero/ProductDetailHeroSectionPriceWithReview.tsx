import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { discountRateText, priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { useConvertDealV3ToV1 } from '../../catalog/price/useConvertDealV3ToV1';
import { useProductPrice } from '../../catalog/price/useProductPrice';
import { RenderRating } from '../../reviews/RenderRating';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { GrayText } from '../../ui/text/GrayText';
import { type ColoredTextProps, TextAtom } from '../../ui/text/TextAtom';
import type { ProductDetailHeroSectionPriceWithReview_Product$key } from './__generated__/ProductDetailHeroSectionPriceWithReview_Product.graphql';
import type { ProductDetailHeroSectionPriceWithReview_ProductVariantGroup$key } from './__generated__/ProductDetailHeroSectionPriceWithReview_ProductVariantGroup.graphql';
import { ProductDetailHeroSectionPriceWithReviewLayout } from './ProductDetailHeroSectionPriceWithReviewLayout';

interface Props {
  productRef: ProductDetailHeroSectionPriceWithReview_Product$key;
  variantGroupsRef: ProductDetailHeroSectionPriceWithReview_ProductVariantGroup$key;
  hideRating: boolean;
  ignoreCoupon: boolean;
  onPressReview: () => void;
}

export const ProductDetailHeroSectionPriceWithReview = observer(
  function ProductDetailHeroSectionPriceWithReview({
    productRef,
    variantGroupsRef,
    hideRating,
    ignoreCoupon,
    onPressReview,
  }: Props) {
    const product = useFragment(
      graphql`
        fragment ProductDetailHeroSectionPriceWithReview_Product on Product
        @argumentDefinitions(isCPMItem: { type: "Boolean" }) {
          _id
          totalRatingCount
          totalRatingScore
          displayRatingScore
          seller {
            _id
          }
          skuCatalogMeta {
            review {
              avgOfReviewScore
              totalRatingCount
            }
            skuCatalogId
          }
          ...useConvertDealV3ToV1_SettlementPolicy @arguments(isCPMItem: $isCPMItem)
        }
      `,
      productRef,
    );
    const variantGroups = useFragment(
      graphql`
        fragment ProductDetailHeroSectionPriceWithReview_ProductVariantGroup on ProductVariantGroups {
          dealVariantGroup {
            minTeamPurchasePrice
          }
          originalVariantGroup {
            minTeamPurchasePrice
            minIndividualPurchasePrice
          }
          ...useConvertDealV3ToV1_ProductVariantGroups
        }
      `,
      variantGroupsRef,
    );
    const { dealVariantGroup, originalVariantGroup } = variantGroups;
    const teamPurchasePrice =
      useConvertDealV3ToV1(variantGroups, product)?.minTeamPurchasePrice ??
      dealVariantGroup?.minTeamPurchasePrice ??
      originalVariantGroup.minTeamPurchasePrice;
    // A missing price must not look like 0 won, which is a valid price.
    const hasPrice = typeof teamPurchasePrice === 'number';
    const price = useProductPrice({
      ignoreCoupon,
      itemId: product._id,
      sellerId: product.seller?._id ?? '',
      individualPurchasePrice: originalVariantGroup.minIndividualPurchasePrice ?? 0,
      teamPurchasePrice: teamPurchasePrice ?? 0,
    });
    const catalogReview = product.skuCatalogMeta?.review;
    const score = catalogReview?.avgOfReviewScore ?? product.displayRatingScore ?? 0;
    const count = catalogReview?.totalRatingCount ?? product.totalRatingCount ?? 0;
    return (
      <ProductDetailHeroSectionPriceWithReviewLayout
        couponPriceNode={
          price.couponAppliedPrice !== null && (
            <SalePrice
              label={priceLabel(price)}
              amountProps={{ color: ColorPalette.red, fontSize: 20, lineHeight: 26 }}
              price={price.couponAppliedPrice}
              style={{ columnGap: 6 }}
            />
          )
        }
        discountRateNode={
          price.discountRate > 0 && (
            <LabeledPrice
              color={ColorPalette.black}
              fontSize={18}
              fontWeight="bold"
              label="상품 할인율"
              lineHeight={22}
              text={discountRateText(price.discountRate)}
            />
          )
        }
        originalPriceNode={
          hasPrice &&
          (price.couponAppliedPrice ?? price.teamPurchasePrice) < price.individualPurchasePrice && (
            <LabeledPrice
              color="#9E9E9E"
              fontSize={16}
              label="상품 원가"
              style={styles.struckThrough}
              text={won(price.individualPurchasePrice)}
            />
          )
        }
        ratingNode={
          !hideRating &&
          Boolean(product.displayRatingScore) && (
            <Touchable hitSlop={14} onPress={onPressReview} style={styles.rating}>
              <RenderRating rate={score} size={16} />
              <GrayText dark text={`(${withCommas(count)})`} />
            </Touchable>
          )
        }
        salePriceNode={
          hasPrice && (
            <LabeledPrice
              color={price.couponApplied ? ColorPalette.text : ColorPalette.red}
              fontSize={20}
              fontWeight="bold"
              label="상품 할인가"
              lineHeight={26}
              text={won(price.teamPurchasePrice)}
            />
          )
        }
      />
    );
  },
);

/** Makes Android's screen reader read both the label and the amount. */
const LabeledPrice = ({ label, ...props }: ColoredTextProps & { label: string }) => (
  <TextAtom
    {...props}
    accessibilityLabel={label}
    accessibilityValue={{ text: String(props.text) }}
  />
);

const styles = StyleSheet.create({
  struckThrough: { textDecorationLine: 'line-through' },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
