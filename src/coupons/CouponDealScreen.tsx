/*
 * Shows the coupon offers under a header and loads the high-discount items that the offer list's
 * strip depends on. The list learns through `isStripLoaded` whether that load is done, and the
 * overlay gets the coupon id from the route.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { ItemStore } from '../stores/ItemStore';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { CouponOfferList } from './offers/CouponOfferList';
import { PendingCouponOverlay } from './PendingCouponOverlay';

/** Coupons that sellers offer in limited numbers. */
export function CouponDealScreen() {
  const { couponId } = useRouteParams('CouponDealScreen');
  // Starts as true if an earlier load left items in the store, so the list needn't wait again.
  const [isStripLoaded, setIsStripLoaded] = useState(
    () => ItemStore.highDiscountRateCouponItems.length > 0,
  );
  useEffect(() => {
    // Loads on each mount, even if items are already there.
    ItemStore.loadHighDiscountRateCouponItems().then(() => setIsStripLoaded(true));
  }, []);
  return (
    <View style={styles.screen}>
      <BasicHeader border title="매일매일 선착순 쿠폰이 쏟아져요!" />
      <CouponOfferList
        hidesStripOffers
        isFrom="CouponDealScreen"
        isStripLoaded={isStripLoaded}
        title="실시간 인기 쿠폰!"
      />
      <PendingCouponOverlay couponId={couponId} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.ground } });
