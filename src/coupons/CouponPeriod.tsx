import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { formatToKoreanDateMidnightKST } from '../text/formatToKoreanDateMidnightKST';
import { BlackText } from '../ui/BlackText';
import { BlackTextTimer } from '../ui/BlackTextTimer';
import { ColorPalette } from '../ui/ColorPalette';
import { dropCoupon } from './expiringCoupons';

interface Props {
  coupon: UserCoupon;
  /** The day on which it ends, instead of a countdown. */
  endAt?: string;
  /** Stands before the time. */
  label?: string;
}

const Small = ({ text }: { text: string }) => (
  <BlackText color={ColorPalette.gray60} fontSize={12} text={text} />
);

/** How long a coupon is still good. One that runs out leaves the buyer's coupons. */
export function CouponPeriod({ coupon: { _id, expiresAt }, endAt, label }: Props) {
  const [hasEnded, setHasEnded] = useState(false);
  const end = () => {
    setHasEnded(true);
    dropCoupon(_id);
  };
  // A campaign may go on after its coupon has run out.
  const lastDay = endAt && new Date(endAt) <= new Date(expiresAt) ? endAt : undefined;
  if (hasEnded) return <Small text="소멸 직전입니다" />;
  return (
    <View style={styles.row}>
      {label && <Small text={label} />}
      {lastDay ? (
        <Small text={`${formatToKoreanDateMidnightKST(lastDay)} 까지`} />
      ) : (
        <>
          <BlackTextTimer
            color={ColorPalette.gray60}
            fontSize={12}
            onTimeEnd={end}
            timeStamp={expiresAt}
            timerMinutes={0}
          />
          {!label && <Small text=" 남음" />}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
