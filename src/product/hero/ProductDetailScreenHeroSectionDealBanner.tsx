/*
 * Maps the older deal format to the props of `HeroDealStrip`, which does the drawing. Deal info
 * and prices come from two fragments, because they hang on different fields of the product. The
 * remaining props pass through to the strip untouched.
 */
import { graphql, useFragment } from 'react-relay';
import type { ProductDetailScreenHeroSectionDealBanner_ProductDealInfo$key } from './__generated__/ProductDetailScreenHeroSectionDealBanner_ProductDealInfo.graphql';
import type { ProductDetailScreenHeroSectionDealBanner_ProductVariantGroups$key } from './__generated__/ProductDetailScreenHeroSectionDealBanner_ProductVariantGroups.graphql';
import { HeroDealStrip } from './HeroDealStrip';

interface Props {
  /**
   * May be null. `useFragment` then returns null too, and no banner is rendered.
   */
  productDealInfoRef: ProductDetailScreenHeroSectionDealBanner_ProductDealInfo$key | null;
  productVariantGroupsRef: ProductDetailScreenHeroSectionDealBanner_ProductVariantGroups$key;
  productId: string;
  sellerId?: string;
  ignoreCoupon: boolean;
  onPriceChanged: () => void;
}

/** The banner for `Product.deal`. `ProductDetailScreenHeroSectionDealBannerV2` is for `Product.dealV2`. */
export function ProductDetailScreenHeroSectionDealBanner({
  productDealInfoRef,
  productVariantGroupsRef,
  ...product
}: Props) {
  // `__id` is the key of the record in Relay's own store, not a field of the server's schema.
  const deal = useFragment(
    graphql`
      fragment ProductDetailScreenHeroSectionDealBanner_ProductDealInfo on ProductDealInfo {
        __id
        type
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
        displayEndDate
      }
    `,
    productDealInfoRef,
  );
  const { dealVariantGroup, originalVariantGroup } = useFragment(
    graphql`
      fragment ProductDetailScreenHeroSectionDealBanner_ProductVariantGroups on ProductVariantGroups {
        dealVariantGroup {
          minTeamPurchasePrice
        }
        originalVariantGroup {
          minTeamPurchasePrice
        }
      }
    `,
    productVariantGroupsRef,
  );
  // Comes after both hooks, because hooks must run in the same order on each render.
  // `ProductDetailScreenHeroSection` tests the same conditions before it creates this element, so
  // change both together. Past this point, a missing price becomes 0, which stands for an unknown
  // price and not for a free product. With 15,000 as the base and 9,000 as the deal price, the
  // strip shows 6,000 won off.
  if (!deal?.timerBannerInfo || !dealVariantGroup) return null;
  return (
    <HeroDealStrip
      {...product}
      basePrice={originalVariantGroup.minTeamPurchasePrice ?? 0}
      dealPrice={dealVariantGroup.minTeamPurchasePrice ?? 0}
      dealType={deal.type ?? ''}
      endsAt={deal.displayEndDate}
      bannerStyle={deal.timerBannerInfo}
      recordId={deal.__id}
    />
  );
}
