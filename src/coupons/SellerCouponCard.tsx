import { StyleSheet, View } from 'react-native';
import { CouponType } from '../net/records/CouponType';
import type { ItemCoupon } from '../stores/item/itemState';
import { formatToKoreanDateMidnightKST } from '../text/formatToKoreanDateMidnightKST';
import { won } from '../text/won';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { GrayText } from '../ui/text/GrayText';
import { TextAtom } from '../ui/text/TextAtom';
import { couponValue } from './describeCoupon';

export function describeCouponTerms({ condition, couponInfo }: ItemCoupon): string {
  const { startAt, endAt, minOrderPrice, expirationPeriod } = couponInfo;
  if (condition?.type === CouponType.MultiPurchaseCoupon) return '2개 구매하면 사용 가능';
  if (condition?.type === CouponType.FollowCoupon) return '팔로우 할인쿠폰';
  if (condition?.type === CouponType.FixedRateCoupon && startAt && endAt) {
    const minPriceText = minOrderPrice
      ? `${won(minOrderPrice)} 이상 상품에 한정`
      : '금액에 상관 없이 사용 가능';
    return `${minPriceText}\n${formatToKoreanDateMidnightKST(endAt)} 까지`;
  }
  return `발급 후 ${expirationPeriod}시간 내 사용 가능`;
}

interface Props {
  offer: ItemCoupon;
  isReceived: boolean;
  onPress: () => void;
}

export function SellerCouponCard({ offer, isReceived, onPress }: Props) {
  return (
    <Touchable
      activeOpacity={0.6}
      onPress={isReceived ? undefined : onPress}
      style={[styles.card, isReceived && styles.received]}
    >
      <View style={styles.terms}>
        <ImageManager size={80} source="PinkZumivoLogo" style={styles.logo} />
        <View style={styles.value}>
          <TextAtom
            color={isReceived ? ColorPalette.border : ColorPalette.red}
            fontSize={26}
            fontWeight="bold"
            text={couponValue(offer.couponInfo)}
          />
          <TextAtom
            color={isReceived ? ColorPalette.border : ColorPalette.text}
            fontSize={16}
            fontWeight="bold"
            text=" 할인쿠폰"
          />
        </View>
        <GrayText dark fontSize={14} lineHeight={20} text={describeCouponTerms(offer)} />
      </View>
      <View style={[styles.action, isReceived && styles.done]}>
        <ImageManager size={25} source={isReceived ? 'GrayCheck' : 'WhiteDownload'} />
        {isReceived && <GrayText dark fontSize={12} text="완료" />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 104,
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: '#FFD1D3',
    backgroundColor: ColorPalette.white,
  },
  received: { borderColor: ColorPalette.hairline },
  terms: { flex: 1, justifyContent: 'center', gap: 8, padding: 16 },
  // Positioned absolutely, so that a long text can overlap the logo.
  logo: { position: 'absolute', right: 4 },
  value: { flexDirection: 'row', alignItems: 'flex-end' },
  action: {
    width: 72,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: ColorPalette.red,
  },
  done: { backgroundColor: '#FFF1F2' },
});
