/*
 * Draws a coupon as a card in one of two layouts. The plain card is narrow, has no press handling
 * of its own and can be wrapped in a touchable by its parent. The header card fills the width and
 * passes the coupon to the function from `useCoupon` when its button is tapped. Both take the
 * amount and title from `describeCoupon` and leave the remaining time to `CouponPeriod`.
 */
import { StyleSheet, View } from 'react-native';
import { CouponType } from '../net/records/CouponType';
import type { UserCoupon } from '../net/records/UserCoupon';
import { won } from '../text/won';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';
import { CouponPeriod } from './CouponPeriod';
import { describeCoupon } from './describeCoupon';
import { useCoupon } from './useCoupon';

interface Props {
  item: UserCoupon;
  /** Whether the coupon is shown at checkout. */
  isOrder?: boolean;
  /** Whether the card fills the screen's width and has a button for using the coupon. */
  isScreenHeader?: boolean;
  /**
   * Draws the outline in red instead of the usual line color.
   */
  border?: boolean;
  /**
   * End of the campaign, read only by the plain card at checkout. The header card takes the end
   * from the coupon itself.
   */
  endAt?: string;
}

/** A dark amber that is readable on white. */
export const amber = '#B45309';

/**
 * The line height is fixed, so two notes of one line and one note of two lines are both 28 high.
 */
const Note = ({ text }: { text: string }) => (
  <BlackText color={ColorPalette.gray60} fontSize={10} lineHeight={14} text={text} />
);

/**
 * The layouts are separate components, so `useCoupon` runs only for cards that have the button.
 */
export const CouponComponent = ({ isScreenHeader = false, ...props }: Props) =>
  isScreenHeader ? <HeaderCard {...props} /> : <PlainCard {...props} />;

function PlainCard({ item, isOrder = false, border = false, endAt }: Props) {
  // At checkout the amount is one person's share. A coupon of 1,000 won for three people shows
  // 1,000 here with `isOrder` and 3,000 without it.
  const { amount, title } = describeCoupon(item, isOrder);
  // A missing limit counts as 0 and hides its note. The notes test `> 0` rather than the bare
  // number, because React Native would try to render a bare 0 outside a text element and fail.
  const { maxDiscountAmount = 0, minOrderPrice = 0 } = item.couponInfo ?? {};
  // If there are two notes, each note gets one line. A single note gets two lines.
  const gap = maxDiscountAmount > 0 && minOrderPrice > 0 ? ' ' : '\n';
  return (
    <View style={[styles.card, styles.plain, border && styles.outlined]}>
      <View style={styles.facts}>
        <View style={styles.row}>
          <RedText fontSize={18} fontWeight="bold" text={`${amount} 할인`} />
          <View style={styles.limits}>
            {maxDiscountAmount > 0 && <Note text={`최대 할인액${gap}${won(maxDiscountAmount)}`} />}
            {minOrderPrice > 0 && <Note text={`${won(minOrderPrice)}${gap}이상 구매 시`} />}
          </View>
        </View>
        <BlackText fontWeight="bold" numberOfLines={1} text={title} />
        <CouponPeriod
          coupon={item}
          endAt={isOrder ? endAt : undefined}
          label={isOrder ? undefined : '남은 기간 : '}
        />
      </View>
      <View style={styles.strip} />
    </View>
  );
}

function HeaderCard({ item, border = false }: Props) {
  const spend = useCoupon();
  // Without `isOrder`, so this card shows the total for all receivers.
  const { amount, title } = describeCoupon(item);
  const { maxDiscountAmount = 0, minOrderPrice = 0, endAt } = item.couponInfo ?? {};
  return (
    <View style={[styles.card, styles.wide, border && styles.outlined]}>
      <View style={styles.facts}>
        <View style={[styles.row, styles.apart]}>
          <TextAtom color={amber} fontSize={20} fontWeight="bold" text={`${amount} 할인`} />
          <View style={styles.notes}>
            {maxDiscountAmount > 0 && <Note text={`최대 ${won(maxDiscountAmount)}`} />}
            {minOrderPrice > 0 && <Note text={`${won(minOrderPrice)} 이상 구매`} />}
            {item.condition?.subType === CouponType.MultiPurchaseCoupon && (
              <Note text="2개 이상 구매 시" />
            )}
          </View>
        </View>
        <BlackText fontSize={15} fontWeight="bold" numberOfLines={1} text={title} />
        <CouponPeriod coupon={item} endAt={endAt} label="남은 기간 : " />
      </View>
      <View style={styles.spend}>
        <Touchable onPress={() => spend(item)} style={styles.button}>
          <TextAtom color={ColorPalette.white} fontWeight="bold" text="사용하기" />
        </Touchable>
      </View>
    </View>
  );
}

/**
 * `outlined` has to come after `card` in the style arrays to override its border color. `facts`
 * takes the width that the right part leaves: in a plain card, 240 minus two borders of 1 and the
 * strip of 28 is 210. `overflow` clips the strip to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 10,
    backgroundColor: ColorPalette.white,
  },
  outlined: { borderColor: ColorPalette.red },
  plain: { width: 240, minHeight: 100 },
  wide: { minHeight: 120, marginHorizontal: 16 },
  facts: { flex: 1, justifyContent: 'center', gap: 8, paddingVertical: 12, paddingHorizontal: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  limits: { flexShrink: 1 },
  apart: { justifyContent: 'space-between' },
  notes: { alignItems: 'flex-end' },
  strip: { width: 28, backgroundColor: ColorPalette.red },
  spend: {
    width: 90,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    borderColor: ColorPalette.border,
  },
  button: {
    minWidth: 72,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: amber,
  },
});
