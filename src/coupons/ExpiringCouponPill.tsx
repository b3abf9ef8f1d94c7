import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { useReportBottomHeight } from '../ui/screens/BottomBar';
import { WhiteText } from '../ui/text/WhiteText';
import { WhiteTextTimer } from '../ui/timers/WhiteTextTimer';
import { ExpiringCouponModal } from './ExpiringCouponModal';
import { useCouponEnd } from './useCouponEnd';

interface Props {
  coupon: UserCoupon;
  isSellerCoupon?: boolean;
  bottom: number;
}

const height = 42;

/** A floating button with the countdown of an expiring coupon. */
export function ExpiringCouponPill({ coupon, isSellerCoupon = false, bottom }: Props) {
  useReportBottomHeight('floating', bottom + height + 16);
  const [isOpen, setIsOpen] = useState(false);
  const end = useCouponEnd(coupon);
  const open = () => {
    AutoPopupStore.markInteraction();
    UserStore.uploadUserUsage('CouponModal');
    setIsOpen(true);
  };
  return (
    <>
      <Touchable
        accessibilityLabel="24시간 이내 만료 쿠폰"
        activeOpacity={0.8}
        onPress={open}
        style={[styles.pill, isSellerCoupon && styles.dark, { bottom }]}
      >
        {isSellerCoupon && <ImageManager size={20} source="TimeDealClockIcon" />}
        <WhiteText fontSize={16} fontWeight="bold" text="쿠폰" />
        <WhiteTextTimer
          fontSize={16}
          fontWeight="bold"
          // Restarts the countdown if the coupon changes.
          key={coupon._id}
          timeStamp={end}
          timerMinutes={0}
        />
      </Touchable>
      <ExpiringCouponModal setShowModal={setIsOpen} showModal={isOpen} />
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    left: 24,
    width: 160,
    height,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: height / 2,
    backgroundColor: ColorPalette.red,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
  dark: { width: 170, backgroundColor: '#30333D' },
});
