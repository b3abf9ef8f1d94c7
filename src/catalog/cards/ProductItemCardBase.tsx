import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { FormerPrice } from '../price/FormerPrice';
import { type PriceLabel, priceLabel as usualLabel } from '../price/priceLabel';
import { SalePrice } from '../price/SalePrice';
import { ADBadge } from './ADBadge';
import { ArrivalRibbon } from './ArrivalRibbon';
import { BadgeRow } from './BadgeRow';
import type { ArrivalBadgeType, Badge } from './badges';
import { ProductItemCardBaseLayout } from './ProductItemCardBaseLayout';
import { ReviewSummary } from './ReviewSummary';

interface Props {
  imageSource?: string | null;
  arrivalBadgeType?: ArrivalBadgeType;
  title: string;
  /** Shown struck through if higher than `salePrice`. */
  originalPrice: number;
  salePrice: number;
  isCouponAppliedPrice?: boolean;
  discountRate?: number;
  /** Overrides the coupon label and the discount rate. */
  priceLabel?: PriceLabel;
  ratingScore?: number | null;
  ratingCount?: number | null;
  /** Overrides `ratingScore` and `ratingCount`. */
  reviewNode?: ReactNode;
  badges?: readonly Badge[];
  showAdBadge?: boolean;
}

/** Longer labels get a smaller font, to leave space for the price. */
const longLabelLength = 6;

/** A product card for two-column lists. */
export function ProductItemCardBase({
  imageSource,
  arrivalBadgeType,
  title,
  originalPrice,
  salePrice,
  isCouponAppliedPrice = false,
  discountRate,
  priceLabel,
  ratingScore,
  ratingCount,
  reviewNode = <ReviewSummary count={ratingCount} score={ratingScore} />,
  badges = [],
  showAdBadge = false,
}: Props) {
  const label = priceLabel ?? usualLabel({ couponApplied: isCouponAppliedPrice, discountRate });
  return (
    <ProductItemCardBaseLayout
      badgesNode={badges.length > 0 && <BadgeRow badges={badges} />}
      originalPriceNode={
        <View style={styles.former}>
          <FormerPrice
            fontWeight="500"
            formerPrice={originalPrice}
            lineHeight={16}
            price={salePrice}
            style={{ letterSpacing: -0.6 }}
          />
        </View>
      }
      reviewNode={reviewNode}
      salePriceNode={
        <SalePrice
          label={label}
          labelProps={{
            color: ColorPalette.priceRed,
            fontSize: label.length > longLabelLength ? 13 : 16,
          }}
          amountProps={{
            color: ColorPalette.black,
            lineHeight: 20,
            numberOfLines: 1,
            style: styles.tight,
          }}
          price={salePrice}
        />
      }
      thumbnailNode={
        <>
          <RemotePicture style={styles.picture} uri={imageSource} />
          <ArrivalRibbon type={arrivalBadgeType} />
        </>
      }
      titleNode={
        <View style={styles.title}>
          <TextAtom
            color={ColorPalette.black}
            fontWeight="500"
            lineHeight={18}
            numberOfLines={2}
            style={styles.tight}
            text={title}
          />
        </View>
      }
    >
      {showAdBadge && <ADBadge />}
    </ProductItemCardBaseLayout>
  );
}

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 1,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.06)',
  },
  // Reserves space, so that the prices of neighboring cards align.
  title: { minHeight: 36 },
  former: { minHeight: 16 },
  tight: { letterSpacing: -0.6, flexShrink: 1 },
});
