/*
 * Puts a discounted price and a hint about signing up next to a red button. Both numbers arrive
 * already calculated: a price of 13,000 and a rate of 35 become "ㄴ 13,000원" and a hint with 35%.
 * At a rate of 0, the hint is dropped and the price stays.
 */
import { StyleSheet, View } from 'react-native';
import { discountRateText } from '../../catalog/price/priceLabel';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';

interface Props {
  /** In won. */
  price: number;
  /** In percent. */
  rate: number;
  /**
   * Called by the red button only; the rest of the bar doesn't react to touches.
   */
  onPress: () => void;
}

/** Shows guests the price that they would pay after signing up. */
export const ProductDetailScreenHeroSectionCouponLoginNeededButton = ({
  price,
  rate,
  onPress,
}: Props) => (
  <View style={styles.bar}>
    <View style={styles.offer}>
      <BlackText fontSize={16} fontWeight="bold" text={`ㄴ ${won(price)}`} />
      {rate > 0 && (
        <BlackText fontSize={12} text={` (지금 가입하면 ${discountRateText(rate)} 할인)`} />
      )}
    </View>
    <Touchable hitSlop={6} onPress={onPress} style={styles.button}>
      <WhiteText fontWeight="bold" text="쿠폰 받기 →" />
    </Touchable>
  </View>
);

/**
 * On a narrow screen, the hint wraps below the price and the bar grows. The button is at least 32
 * high, and its `hitSlop` of 6 on each side makes the touch area 44, which fits exactly into the
 * bar's vertical padding.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingLeft: 12,
    paddingRight: 6,
    borderRadius: 10,
    backgroundColor: ColorPalette.ground,
  },
  offer: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  button: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: ColorPalette.red,
  },
});
