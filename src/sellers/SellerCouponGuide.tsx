import { StyleSheet } from 'react-native';
import { won } from '../text/won';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  /** In won. */
  amount?: number;
  hasCoupon: boolean;
  onPress: () => void;
}

/** Announces the coupon that users get with a purchase from this seller, or says that the user's coupon can be used. */
export const SellerCouponGuide = ({ amount = 1000, hasCoupon, onPress }: Props) => (
  <Touchable onPress={onPress} style={styles.guide}>
    <BlackText text={hasCoupon ? '24시간 안에' : '상품 구매시'} />
    <TextAtom color={ColorPalette.priceRed} fontWeight="bold" text={won(amount)} />
    <BlackText text={hasCoupon ? '쿠폰 사용 가능!' : '쿠폰 즉시 발급'} />
    <ImageManager size={16} source="ArrowRight" />
  </Touchable>
);

const styles = StyleSheet.create({
  guide: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: 16,
    marginBottom: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: '#EEEFF3',
  },
});
