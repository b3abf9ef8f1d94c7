/*
 * Renders a product tile from three Relay fragments: the catalog card, its product and,
 * optionally, a single variant. Hooks turn these into a price, reward texts, an arrival badge and
 * a press handler, and `ProductLayout` receives the finished pieces as slots. `observer` lets the
 * card follow the `UserStore` value it reads while rendering, and `memo` skips renders when the
 * props are unchanged.
 */
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { getAccessibilityProps } from '../../platform/getAccessibilityProps';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { TextAtom } from '../../ui/text/TextAtom';
import { ProductVariantGroups } from '../price/ProductVariantGroups';
import { savingOf } from '../price/savingOf';
import { useCardPrice } from '../price/useCardPrice';
import type { Product_CatalogCard$key } from './__generated__/Product_CatalogCard.graphql';
import type { Product_product$key } from './__generated__/Product_product.graphql';
import type { Product_Variant$key } from './__generated__/Product_Variant.graphql';
import { ADBadge } from './ADBadge';
import { ArrivalRibbon, arrivalLabels } from './ArrivalRibbon';
import { type ArrivalBadgeType, useArrivalBadgeType } from './badges';
import { GrovioFoodRewardButton } from './GrovioFoodRewardButton';
import { GrovioPointRewardButton } from './GrovioPointRewardButton';
import { getSafeThumbnail } from './getSafeThumbnail';
import { minProductCardHeight } from './minProductCardHeight';
import { ProductBadge } from './ProductBadge';
import { ProductLayout } from './ProductLayout';
import { ProductRating } from './ProductRating';
import { useHandlePressProduct } from './useHandlePressProduct';
import { useTypedGrovioFoodReward } from './useTypedGrovioFoodReward';
import { useTypedGrovioPointReward } from './useTypedGrovioPointReward';

/**
 * This card reads `isFrom` and `enteringComponent` itself. All entries, including these two,
 * travel on to the press handler.
 */
export interface CardRouteParams {
  isFrom?: string;
  enteringComponent?: string;
  initialComponent?: string | null;
  [param: string]: unknown;
}

/**
 * `memo` compares props by identity, so a parent that builds a new `params` object on each render
 * makes the card render each time too.
 */
interface Props {
  catalogRef: Product_CatalogCard$key;
  item: Product_product$key;
  /** `null` unless the card is for a single variant. */
  variantRef: Product_Variant$key | null;
  isAd?: boolean;
  /** Params for the product page. */
  params: CardRouteParams;
  /** Whether the user already got today's purchase reward of this list. If so, the cards don't mention the reward. */
  purchaseRewarded?: boolean;
  /**
   * Expected to look like "3번째 상품". It switches on the accessibility props of the card and is also
   * the source of the label of the title.
   */
  accessibilityLabel?: string;
  /**
   * Handed to `useHandlePressProduct` rather than attached to the touchable directly.
   */
  onPress?: () => void;
}

/**
 * Joins the parts that apply, separated by commas. The list price is included just when there is a
 * saving, and a price of 0 is left out. With the label "바로도착", the title "사과", no saving and a
 * price of 0, the result is "바로도착, 사과". Null titles disappear in the filter, so no stray commas
 * remain.
 */
const toAccessibilityText = (
  title: string | null | undefined,
  { price, individualPurchasePrice }: ReturnType<typeof useCardPrice>,
  arrival: ArrivalBadgeType | undefined,
) =>
  [
    arrival && arrivalLabels[arrival],
    title,
    savingOf(price, individualPurchasePrice) > 0 && `정가 ${won(individualPurchasePrice)}`,
    price > 0 && won(price),
  ]
    .filter(Boolean)
    .join(', ');

/** A product card for two-column lists. */
export const CatalogProductCard = memo(
  observer(
    ({
      catalogRef,
      item,
      variantRef,
      isAd = false,
      params,
      purchaseRewarded = false,
      accessibilityLabel,
      onPress,
    }: Props) => {
      // The spreads let the hooks below accept `card` as their own fragment ref. `product` and
      // `sku` are selected just for `SkuCatalogCard`, so they are undefined on other kinds of card
      // and need optional access.
      const card = useFragment(
        graphql`
          fragment Product_CatalogCard on CatalogCard
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            ...useTypedGrovioFoodReward_CatalogCard
              @arguments(dealType: $dealType, useFallback: $useFallback)
            ...useTypedGrovioPointReward_CatalogCard
              @arguments(dealType: $dealType, useFallback: $useFallback)
            ...useHandlePressProduct_CatalogCard
              @arguments(dealType: $dealType, useFallback: $useFallback)
            ... on SkuCatalogCard {
              product {
                skuCatalogMeta {
                  priceComparisons {
                    cheapestPriceComparison {
                      channelName
                      weight
                      price
                    }
                  }
                  skuCatalogId
                  review {
                    skuCatalogId
                  }
                }
              }
              sku {
                _id
                ...ProductVariantGroups_Variant
              }
            }
          }
        `,
        catalogRef,
      );
      // The whole object goes to the price and arrival hooks, the thumbnail helper, the rating and
      // the badge. A field that looks unused here may be read there, so check them before removing
      // one from the selection.
      const product = useFragment(
        graphql`
          fragment Product_product on Product
          @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
            _id
            mainImageUris
            title
            __typename
            skuCatalogMeta {
              review {
                skuCatalogId
                avgOfReviewScore
                totalRatingCount
              }
            }
            seller {
              _id
            }
            characteristic {
              isBaroArrive
              isGreenLabel
              couponAvailable
            }
            legacyShipping {
              todayDepartureInfo {
                isTodayDepartureItem
              }
            }
            deal(dealType: $dealType, useFallback: $useFallback) {
              tagInfo {
                label
                fontColor
                backgroundColor
              }
              type
            }
            totalRatingCount
            displayRatingScore
            ageLimited
            variantGroups(dealType: $dealType, useFallback: $useFallback) {
              dealVariantGroup {
                minTeamPurchasePrice
              }
            }
            ...ProductVariantGroups_variantGroups
              @arguments(dealType: $dealType, useFallback: $useFallback)
          }
        `,
        item,
      );
      // Relay returns null for a null ref, so `variant` is null on cards that aren't for a single
      // variant.
      const variant = useFragment(
        graphql`
          fragment Product_Variant on Variant {
            selectedOptions {
              id
              name
            }
            teamPurchasePrice
            individualPurchasePrice
            skuCatalogId
          }
        `,
        variantRef,
      );

      const { isFrom, enteringComponent } = params;
      // Feeds the price slot as well as the spoken text, so both show the same amounts.
      const price = useCardPrice({
        enteringComponent,
        itemId: product._id,
        product,
        sellerId: product.seller?._id ?? '',
        sku: card.sku ?? null,
      });
      // Both reward hooks run even if `purchaseRewarded` hides their banners, because React
      // requires the same hooks in the same order on each render.
      const { pointRewardingScenario, grovioPointRewardText } = useTypedGrovioPointReward({
        isFrom,
        catalogRef: card,
      });
      const { foodRewardingScenario, grovioFoodRewardText } = useTypedGrovioFoodReward({
        isFrom,
        catalogCardRef: card,
      });
      // The minimum card height depends on the window width, so it is worked out again when the
      // window changes size.
      const { width } = useZumivoWindowDimensions();
      const arrivalBadgeType = useArrivalBadgeType(product);

      // `||` also turns null into undefined.
      const skuCatalogId = card.product?.skuCatalogMeta?.skuCatalogId || undefined;
      // Options with the ids "12" and "34" give "12_34", which is also the key in
      // `optionIdsSkuCatalogIdMap`. The order of the options therefore matters. Without a variant
      // this is undefined, and so is the map.
      const selectedOptionIds = variant?.selectedOptions?.map(({ id }) => id).join('_');
      // The computed entries follow the spread, so they replace entries of the same name in
      // `params`, even when the computed value is undefined.
      const handlePress = useHandlePressProduct({
        catalogRef: card,
        onPress,
        params: {
          ...params,
          selectedOptionIds,
          optionIdsSkuCatalogIdMap: selectedOptionIds
            ? { [selectedOptionIds]: skuCatalogId }
            : undefined,
          skuCatalogId,
          skuId: card.sku?._id || undefined,
        },
      });

      // Without an `accessibilityLabel` nothing is spread. For the title, the label "3번째 상품" is
      // cut to "3" and extended to "3번째 상품 이름". Cutting first keeps "번째 상품" from appearing twice,
      // and a bare "3" works as well.
      return (
        <Touchable
          {...(accessibilityLabel &&
            getAccessibilityProps(
              accessibilityLabel,
              toAccessibilityText(product.title, price, arrivalBadgeType),
            ))}
          activeOpacity={1}
          onPress={handlePress}
          testID="product-card"
        >
          <ProductLayout
            style={{ minHeight: minProductCardHeight(width, { isFrom, purchaseRewarded }) }}
            imageNode={
              <>
                {isAd && <ADBadge />}
                <RemotePicture
                  style={styles.picture}
                  uri={getSafeThumbnail(product, UserStore.isSafeSearchOff)}
                />
                <ArrivalRibbon type={arrivalBadgeType} />
              </>
            }
            titleTopBanner={
              <>
                {!purchaseRewarded && pointRewardingScenario && (
                  <GrovioPointRewardButton text={grovioPointRewardText} />
                )}
                {!purchaseRewarded && foodRewardingScenario && (
                  <GrovioFoodRewardButton text={grovioFoodRewardText} />
                )}
              </>
            }
            titleNode={
              <TextAtom
                accessibilityLabel={
                  accessibilityLabel &&
                  `${accessibilityLabel.replace('번째 상품', '')}번째 상품 이름`
                }
                color={ColorPalette.text}
                lineHeight={17}
                numberOfLines={2}
                text={product.title ?? ''}
              />
            }
            priceNode={<ProductVariantGroups {...price} accessibilityLabel={accessibilityLabel} />}
            ratingNode={<ProductRating product={product} />}
            badgeNode={<ProductBadge product={product} />}
          />
        </Touchable>
      );
    },
  ),
);

/**
 * The radius of 12 equals that of the lower corners of `ArrivalRibbon`. The ribbon is a sibling of
 * the picture, not a child, so the picture can't clip it; change both values together.
 */
const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#E8E9EB',
  },
});
