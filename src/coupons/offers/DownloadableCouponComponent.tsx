/*
 * Draws one offer as a card: the product with its price and remaining stock on the left, the
 * coupon with its button on the right. `useCouponOffer` supplies the state of the claim and the
 * actions, while the price and stock come from the offer itself. Once the coupon is received, the
 * button opens the product and a countdown appears. The countdown reads the user's own coupon from
 * `UserStore`, because the offer doesn't say when that copy ends.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { discountRateOf } from '../../catalog/price/discountRateOf';
import { FormerPrice } from '../../catalog/price/FormerPrice';
import { discountRateText, priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { isSameId } from '../../text/isSameId';
import { percent } from '../../text/percent';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Skeleton } from '../../ui/lists/Skeleton';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { TextAtom } from '../../ui/text/TextAtom';
import { BlackTextTimer } from '../../ui/timers/BlackTextTimer';
import { amber } from '../CouponComponent';
import { couponValue } from '../describeCoupon';
import { useCouponEnd } from '../useCouponEnd';
import { getClaimedPercent, getPriceWithCoupon, minOrderText } from './getPriceWithCoupon';
import { useCouponOffer } from './useCouponOffer';

/**
 * Full width of the stock bar. `Stock` relies on 150 being 100 × 1.5, so both numbers have to
 * change together.
 */
const trackWidth = 150;
/**
 * 89% claimed still gets the plain text, and anything above it the bold red one.
 */
const almostGonePercent = 89;

interface Props {
  item: ItemCouponOffer;
  isFrom: string;
}

/** A row that offers a seller's coupon for one product. */
export const DownloadableCouponComponent = observer(function DownloadableCouponComponent({
  item,
  isFrom,
}: Props) {
  const { claim, isClaiming, isReceived, openProduct } = useCouponOffer(item, isFrom);
  const { itemId, itemTitle, mainImageUris, couponInfo } = item;
  // A missing price counts as 0, so the calculations below don't produce `NaN`.
  const { individualPurchasePrice = 0, teamPurchasePrice = 0 } = item;
  // `undefined` if the coupon can't be used for a single piece, for example because the product
  // costs less than the minimum order. The card then shows the team price without the coupon
  // label, and the minimum order under the coupon's value.
  const priceWithCoupon = getPriceWithCoupon(item);
  const price = priceWithCoupon ?? teamPurchasePrice;
  // Measured against the individual price, so it includes both the team discount and the coupon:
  // 12,000 instead of 20,000 won is 40%. A rate of 0 or less isn't shown.
  const rate = discountRateOf(price, individualPurchasePrice);
  // The product area and the button are separate touch targets next to each other, so pressing the
  // button doesn't also open the product while the coupon is unclaimed.
  return (
    <View style={styles.card}>
      <Touchable onPress={openProduct} style={styles.product}>
        <View style={styles.row}>
          <RemotePicture style={styles.picture} uri={resize(mainImageUris?.[0], 360)} />
          <View style={styles.texts}>
            <BlackText fontSize={15} lineHeight={20} numberOfLines={2} text={itemTitle} />
            <View style={styles.prices}>
              {rate > 0 && (
                <RedText fontSize={13} fontWeight="bold" text={discountRateText(rate)} />
              )}
              <FormerPrice fontSize={13} formerPrice={individualPurchasePrice} price={price} />
            </View>
            <SalePrice
              label={priceLabel({ couponApplied: priceWithCoupon !== undefined })}
              labelProps={{ color: ColorPalette.text, fontSize: 13 }}
              price={price}
            />
          </View>
        </View>
        <Stock claimed={getClaimedPercent(item)} />
      </Touchable>
      <View style={styles.coupon}>
        <TextAtom
          color={isReceived ? amber : ColorPalette.red}
          fontSize={18}
          fontWeight="bold"
          text={couponValue(couponInfo)}
        />
        {priceWithCoupon === undefined && (
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={12}
            style={styles.leastOrder}
            text={minOrderText(item)}
          />
        )}
        <Touchable
          accessibilityLabel={`${isReceived ? '할인 받기' : '쿠폰 받기'}, ${itemTitle}`}
          aria-busy={isClaiming}
          onPress={isReceived ? openProduct : claim}
          style={[styles.button, isReceived && styles.claimed]}
        >
          <TextAtom
            color={ColorPalette.white}
            fontSize={13}
            fontWeight="bold"
            text={isReceived ? '할인 받기' : '쿠폰 받기'}
          />
        </Touchable>
        {isReceived && <TimeLeft itemId={itemId} />}
      </View>
    </View>
  );
});

/**
 * Takes the claimed share in percent, but the text tells what is left, so the bar grows while the
 * number falls.
 */
const Stock = ({ claimed }: { claimed: number }) => {
  // At 25% claimed this is 75%. It never goes below 1%, so even a fully claimed offer doesn't read
  // "0%".
  const left = `${percent(Math.max(100 - claimed, 1) / 100)} 남음`;
  // Each percent is 1.5 wide: 50% gives 75. Below 8% the width is fixed at 7.5, so that a new
  // offer still shows a visible rounded piece, and values above 100% stop at the width of the
  // track.
  const width = claimed < 8 ? 7.5 : Math.min(trackWidth, claimed * 1.5);
  return (
    <View style={styles.stock}>
      <View style={styles.track}>
        <View style={[styles.fill, { width }]} />
      </View>
      {claimed > almostGonePercent ? (
        <RedText fontSize={13} fontWeight="bold" style={styles.left} text={left} />
      ) : (
        <BlackText fontSize={12} style={styles.left} text={left} />
      )}
    </View>
  );
};

/**
 * A separate observer, so a change in the user's coupons can redraw this part without the whole
 * card.
 */
const TimeLeft = observer(function TimeLeft({ itemId }: { itemId?: string }) {
  // Looks for the coupon by product, because the user may own coupons for other products as well.
  // If none is found, perhaps because the coupons haven't loaded yet, only the label is shown.
  const coupon = UserStore.couponsInfo.find(({ condition }) => isSameId(condition?.itemId, itemId));
  return (
    <View style={styles.time}>
      <TextAtom color={ColorPalette.gray60} fontSize={12} text="남은 시간" />
      {coupon && <Countdown coupon={coupon} key={coupon._id} />}
    </View>
  );
});

/**
 * A component of its own, since `useCouponEnd` is a hook and can't be called only when a coupon
 * exists. The `key` at its use starts a fresh timer for a different coupon.
 */
const Countdown = ({ coupon }: { coupon: UserCoupon }) => (
  <BlackTextTimer
    fontSize={12}
    fontWeight="bold"
    timeStamp={useCouponEnd(coupon)}
    timerMinutes={0}
  />
);

/**
 * Shares the card's styles and the picture's size of 88, so the list hardly moves when the real
 * offers replace the placeholders.
 */
export const CouponOfferSkeleton = () => (
  <View style={styles.card}>
    <View style={[styles.product, styles.row]}>
      <Skeleton height={88} width={88} />
      <View style={styles.texts}>
        <Skeleton height={18} width="90%" />
        <Skeleton height={14} width="50%" />
        <Skeleton height={18} width="60%" />
      </View>
    </View>
    <View style={styles.coupon}>
      <Skeleton borderRadius={6} height={36} width={72} />
    </View>
  </View>
);

/**
 * In a narrow card the track may shrink but the text beside it may not, so the remaining share
 * stays readable. The track clips the fill, whose width doesn't shrink with it.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 140,
    flexDirection: 'row',
    marginHorizontal: 16,
    borderRadius: 10,
    backgroundColor: ColorPalette.white,
  },
  product: { flex: 1, gap: 10, padding: 12 },
  row: { flexDirection: 'row', gap: 10 },
  picture: { width: 88, height: 88, borderRadius: 6 },
  texts: { flex: 1, gap: 4 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  stock: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  track: {
    flexShrink: 1,
    width: trackWidth,
    height: 10,
    borderRadius: 5,
    overflow: 'hidden',
    backgroundColor: '#FFDBDB',
  },
  left: { flexShrink: 0 },
  fill: { height: 10, borderRadius: 5, backgroundColor: ColorPalette.red },
  coupon: {
    width: 90,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    borderColor: ColorPalette.border,
  },
  button: {
    minWidth: 74,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: ColorPalette.red,
  },
  claimed: { backgroundColor: amber },
  leastOrder: { textAlign: 'center' },
  time: { alignItems: 'center', gap: 2 },
});
