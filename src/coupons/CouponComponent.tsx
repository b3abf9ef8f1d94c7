import { StyleSheet, View } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { won } from '../text/won';
import { BlackText } from '../ui/BlackText';
import { BlackTextTimer } from '../ui/BlackTextTimer';
import { ColorPalette } from '../ui/ColorPalette';
import { GrayText } from '../ui/GrayText';
import { RedText } from '../ui/RedText';
import { couponText } from './couponText';
import { dropCoupon } from './expiringCoupons';

interface Props {
  item: UserCoupon;
  /** A thin red outline. */
  border?: boolean;
}

/** A coupon of the user: how much, for what, and for how long. */
export function CouponComponent({ item, border = false }: Props) {
  const { amount, title } = couponText(item);
  const { maxDiscountAmount = 0, minOrderPrice = 0 } = item.couponInfo;
  return (
    <View style={[styles.card, border && styles.border]}>
      <View style={styles.texts}>
        <View style={styles.value}>
          <RedText fontSize={20} fontWeight="bold" text={`${amount} 할인`} />
          <View>
            {maxDiscountAmount > 0 && (
              <GrayText dark fontSize={11} text={`최대 ${won(maxDiscountAmount)}`} />
            )}
            {minOrderPrice > 0 && (
              <GrayText dark fontSize={11} text={`${won(minOrderPrice)} 이상 구매 시`} />
            )}
          </View>
        </View>
        <BlackText fontSize={14} fontWeight="bold" numberOfLines={1} text={title} />
        <View style={styles.time}>
          <GrayText dark fontSize={12} text="남은 기간 : " />
          <BlackTextTimer
            fontSize={12}
            onTimeEnd={() => dropCoupon(item._id)}
            timeStamp={item.expiresAt}
            timerMinutes={0}
          />
        </View>
      </View>
      <View style={styles.strip} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    width: 240,
    minHeight: 100,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: ColorPalette.white,
  },
  border: { borderWidth: 1, borderColor: ColorPalette.red },
  texts: { flex: 1, justifyContent: 'center', gap: 4, padding: 12 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  time: { flexDirection: 'row' },
  strip: { width: 28, backgroundColor: ColorPalette.red },
});
