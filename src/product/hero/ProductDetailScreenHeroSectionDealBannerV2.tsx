/*
 * Adapts a V2 deal to the same `HeroDealStrip` that the older format uses, so both look alike. The
 * sources differ: the end time is nested in `displayDateTime`, the price is `minTeamPrice` of the
 * V3 group, and the deal type is converted to its legacy name. The base price still comes from the
 * original group.
 */
import { graphql, useFragment } from 'react-relay';
import { convertV2DealTypeToLegacyDealType } from '../../purchase/entry/convertV2DealTypeToLegacyDealType';
import type { ProductDetailScreenHeroSectionDealBannerV2_ProductDealInfo$key } from './__generated__/ProductDetailScreenHeroSectionDealBannerV2_ProductDealInfo.graphql';
import type { ProductDetailScreenHeroSectionDealBannerV2_ProductVariantGroups$key } from './__generated__/ProductDetailScreenHeroSectionDealBannerV2_ProductVariantGroups.graphql';
import { HeroDealStrip } from './HeroDealStrip';

interface Props {
  /**
   * As in the banner for the older format, null is allowed and renders nothing.
   */
  productDealInfoRef: ProductDetailScreenHeroSectionDealBannerV2_ProductDealInfo$key | null;
  productVariantGroupsRef: ProductDetailScreenHeroSectionDealBannerV2_ProductVariantGroups$key;
  productId: string;
  sellerId?: string;
  /**
   * Passed on to the strip with the other product props. The hero section sets it when checkout
   * takes no coupons.
   */
  ignoreCoupon: boolean;
  onPriceChanged: () => void;
}

/** The banner of a deal in the V2 format (`Product.dealV2`). */
export function ProductDetailScreenHeroSectionDealBannerV2({
  productDealInfoRef,
  productVariantGroupsRef,
  ...product
}: Props) {
  const deal = useFragment(
    graphql`
      fragment ProductDetailScreenHeroSectionDealBannerV2_ProductDealInfo on DealV2 {
        __id
        _id
        dealType
        displayDateTime {
          endDateTime
        }
        timerBannerInfo {
          discountPriceColor
          mainColor
          mainTitle
          subColor
          subTitle
          timerBackgroundColor
          timerFontColor
          titleColor
        }
      }
    `,
    productDealInfoRef,
  );
  // The two groups name their team price differently: `minTeamPrice` here and
  // `minTeamPurchasePrice` in the original group. Both are in won and can be compared directly, so
  // 15,000 and 8,000 give 7,000 won off.
  const { dealV3VariantGroup, originalVariantGroup } = useFragment(
    graphql`
      fragment ProductDetailScreenHeroSectionDealBannerV2_ProductVariantGroups on ProductVariantGroups {
        dealV3VariantGroup {
          minTeamPrice
        }
        originalVariantGroup {
          minTeamPurchasePrice
        }
      }
    `,
    productVariantGroupsRef,
  );
  // Must not be stricter than the check in `ProductDetailScreenHeroSection`, which hides the
  // regular price as soon as it creates this element. The fallbacks after it cover partial data: a
  // missing price becomes 0, and a missing `displayDateTime` leaves `endsAt` undefined.
  if (!deal?.timerBannerInfo || !dealV3VariantGroup) return null;
  return (
    <HeroDealStrip
      {...product}
      basePrice={originalVariantGroup.minTeamPurchasePrice ?? 0}
      dealPrice={dealV3VariantGroup.minTeamPrice ?? 0}
      dealType={convertV2DealTypeToLegacyDealType(deal.dealType ?? '')}
      endsAt={deal.displayDateTime?.endDateTime}
      bannerStyle={deal.timerBannerInfo}
      recordId={deal.__id}
    />
  );
}
