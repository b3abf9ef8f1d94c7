/*
 * Shows how long a coupon stays valid, either as the date when its campaign ends or as a countdown
 * to the coupon's own end. When the countdown runs out, a fixed text replaces both.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { formatToKoreanDateMidnightKST } from '../text/formatToKoreanDateMidnightKST';
import { toEpochMs } from '../text/toKoreanTime';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { BlackTextTimer } from '../ui/timers/BlackTextTimer';
import { useCouponEnd } from './useCouponEnd';

interface Props {
  coupon: UserCoupon;
  /** End of the coupon's campaign. Ignored if the coupon expires earlier. */
  endAt?: string;
  /**
   * Text before the time. Without it, a countdown is followed by a word for "left" instead.
   */
  label?: string;
}

const Small = ({ text }: { text: string }) => (
  <BlackText color={ColorPalette.gray60} fontSize={12} text={text} />
);

export function CouponPeriod({ coupon, endAt, label }: Props) {
  // Set only by the countdown and not reset, so it lasts until the component unmounts.
  const [hasEnded, setHasEnded] = useState(false);
  const end = useCouponEnd(coupon);
  // Compares milliseconds, because the expiry may be a `Date` or a string. A campaign end at 14:00
  // beats an expiry at 15:00, and a tie also shows the campaign's date.
  const campaignEnd = endAt && toEpochMs(endAt) <= toEpochMs(coupon.expiresAt) ? endAt : undefined;
  if (hasEnded) return <Small text="소멸 직전입니다" />;
  return (
    <View style={styles.row}>
      {label && <Small text={label} />}
      {campaignEnd ? (
        <Small text={`${formatToKoreanDateMidnightKST(campaignEnd)} 까지`} />
      ) : (
        <>
          <BlackTextTimer
            color={ColorPalette.gray60}
            fontSize={12}
            onTimeEnd={() => setHasEnded(true)}
            timeStamp={end}
            timerMinutes={0}
          />
          {!label && <Small text=" 남음" />}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
