import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { UserStore } from '../stores/UserStore';
import { BottomBarStore } from '../ui/BottomBar';
import { ColorPalette } from '../ui/ColorPalette';
import { Touchable } from '../ui/Touchable';
import { WhiteText } from '../ui/WhiteText';
import { WhiteTextTimer } from '../ui/WhiteTextTimer';
import { ExpiringCouponModal } from './ExpiringCouponModal';
import { dropCoupon, expiringCoupons } from './expiringCoupons';
import { shouldShowCouponModal } from './shouldShowCouponModal';

/** Reminds the user of coupons that run out within a day, over almost every screen. */
export const CouponFloatingButton = observer(function CouponFloatingButton() {
  const [isOpen, setIsOpen] = useState(false);
  const [coupon] = expiringCoupons();
  if (!coupon || !shouldShowCouponModal(UserStore)) return null;

  const open = () => {
    UserStore.uploadUserUsage('CouponModal');
    setIsOpen(true);
  };
  return (
    <>
      <Touchable
        accessibilityLabel="24시간 이내 만료 쿠폰"
        activeOpacity={0.8}
        onPress={open}
        style={[styles.pill, { bottom: Math.max(80, BottomBarStore.bar.height + 16) }]}
      >
        <WhiteText fontSize={16} fontWeight="bold" text="쿠폰" />
        <WhiteTextTimer
          fontSize={16}
          fontWeight="bold"
          // The next coupon gets a countdown of its own.
          key={coupon._id}
          onTimeEnd={() => dropCoupon(coupon._id)}
          timeStamp={coupon.expiresAt}
          timerMinutes={0}
        />
      </Touchable>
      <ExpiringCouponModal setShowModal={setIsOpen} showModal={isOpen} />
    </>
  );
});

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    left: 24,
    width: 160,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 20,
    backgroundColor: ColorPalette.red,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
});
