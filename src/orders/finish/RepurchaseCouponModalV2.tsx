/*
 * Fills the screen with a message, an animation and a bar that looks like a button. `dealType`
 * selects one of two sets of wording and animation, and the seller's marks supply the amount. The
 * parent owns the visibility and learns through `setShowModal(false)` that the modal has closed.
 * The button at the top just closes the modal, whereas a tap on the content also leads to the
 * seller's items.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { AnimatedModal } from '../../ui/modals/AnimatedModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { LottieManager } from '../../ui/pictures/LottieManager';
import { WhiteText } from '../../ui/text/WhiteText';

interface Props {
  /**
   * The ID and the optional amount are enough, so callers don't need a complete seller record.
   */
  sellerInfo: { _id: string; permanentMarks?: { repurchaseCouponAmount?: number } };
  showModal: boolean;
  setShowModal: (visible: boolean) => void;
  dealType?: string | null;
}

/**
 * Deals that get the wording about a double benefit. The match is exact and case-sensitive, and
 * other deal types get the ordinary coupon wording.
 */
const specialDeals = ['newBrandDeal', 'brandDeal', 'grovioBrand', 'mainBanner'];

/** Shows the coupon that the seller has issued for the next purchase. */
export function RepurchaseCouponModalV2({ sellerInfo, showModal, setShowModal, dealType }: Props) {
  const navigation = useAppNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useZumivoWindowDimensions();
  const isSpecial = specialDeals.includes(dealType ?? '');
  // `??` replaces only a missing amount with 1000, so a stored 0 stays 0.
  const amount = won(sellerInfo.permanentMarks?.repurchaseCouponAmount ?? 1000);
  // Handed to `close` instead of being called in the tap handler, which leaves it to the modal
  // when to navigate.
  const openSeller = () =>
    navigation.navigate('SellerItemsScreen', { sellerInfo: { _id: sellerInfo._id } });
  // The animation takes 40% of the window height, limited to 200 to 300: a height of 640 gives
  // 256, 400 gives 200 instead of 160, and 900 gives 300 instead of 360. Taps outside don't close
  // the modal, and the insets keep the content clear of the system bars.
  return (
    <AnimatedModal
      closeOnTapOutside={false}
      backdropOpacity={0.88}
      name="판매자 쿠폰"
      onClose={() => setShowModal(false)}
      style={{ paddingTop: top, paddingBottom: bottom }}
      visible={showModal}
    >
      {({ progress, close }) => (
        <Animated.View style={[styles.page, { opacity: progress }]}>
          <Touchable
            accessibilityLabel="닫기"
            hitSlop={10}
            onPress={() => close()}
            style={styles.close}
          >
            <ImageManager source="DeleteWhite" />
          </Touchable>
          <Touchable activeOpacity={0.9} onPress={() => close(openSeller)} style={styles.content}>
            <WhiteText
              accessibilityRole="header"
              fontSize={25}
              fontWeight="bold"
              text="구매를 완료했어요!"
            />
            <LottieManager
              autoPlay
              loop
              source={isSpecial ? 'animationSpecialPriceSellerCoupon' : 'animationSellerCoupon'}
              style={{ width: '100%', height: Math.max(200, Math.min(300, height * 0.4)) }}
            />
            <WhiteText
              fontSize={16}
              fontWeight="500"
              lineHeight={24}
              style={styles.text}
              text={
                isSpecial
                  ? `단 한시간 특가 가격과 ${amount} 쿠폰을 더해\n더블 혜택을 누려보세요!`
                  : `판매자가 보낸 ${amount} 특별 쿠폰을 사용해서\n더욱 할인된 금액에 구매해보세요`
              }
            />
            <View style={styles.bar}>
              <WhiteText
                fontSize={20}
                fontWeight="bold"
                text={isSpecial ? '더블 혜택 확인하기' : `${amount} 쿠폰 확인하기`}
              />
            </View>
          </Touchable>
        </Animated.View>
      )}
    </AnimatedModal>
  );
}

/**
 * `content` fills the space below the close button, and all of it reacts to taps, not just the
 * bar.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  close: { alignSelf: 'flex-end', padding: 16 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 16 },
  text: { textAlign: 'center' },
  bar: {
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: 60,
    marginTop: 16,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
