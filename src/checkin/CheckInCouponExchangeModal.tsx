/*
 * Asks the user to confirm the exchange of points for one coupon and then carries it out. The
 * parent chooses the coupon and controls two flags: one for this modal and one for the success
 * modal. A press on the button runs exchangePointsForCoupon, closes this modal and passes the
 * outcome on to the success modal's flag. During the request the button is disabled and the back
 * key does nothing.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { WhiteText } from '../ui/text/WhiteText';
import { exchangePointsForCoupon } from './exchangePointsForCoupon';

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  /**
   * Shown on the coupon picture and also handed to exchangePointsForCoupon.
   */
  couponModalTitle: string;
  /** The backend's name of the coupon. */
  modalProps: string;
  /**
   * Receives the outcome itself, so it is also called with false after an exchange that didn't
   * succeed.
   */
  setShowGetCouponModal: (isShown: boolean) => void;
}

export function CheckInCouponExchangeModal({
  showModal,
  setShowModal,
  couponModalTitle,
  modalProps,
  setShowGetCouponModal,
}: Props) {
  // isBusy drives the button's text and disabled state as well as the back key, so all of them
  // change together.
  const [isBusy, run] = useOneAtATime();
  const onPressBuyCoupon = () =>
    run(async () => {
      // Nothing closes before this settles, which keeps “교환 중…” visible for the whole request.
      const isExchanged = await exchangePointsForCoupon(modalProps, couponModalTitle);
      // Closes on either outcome; after a failure the user returns to the shop and can open the
      // coupon again.
      setShowModal(false);
      setShowGetCouponModal(isExchanged);
    });
  return (
    <CenteredModal
      backdropOpacity={0.33}
      name="쿠폰 교환하기"
      // Disables the back key until the response arrives.
      onBackKey={isBusy ? () => {} : undefined}
      onClose={() => setShowModal(false)}
      style={styles.sheet}
      visible={showModal}
      width={290}
    >
      <View accessible accessibilityRole="header">
        <TextAtom color="#716C6C" fontSize={48} fontWeight="bold" text="쿠폰" />
        <TextAtom color="#716C6C" fontSize={48} fontWeight="bold" text="교환하기" />
      </View>
      <View>
        <ImageManager source="CouponSuccessEmpty" style={styles.coupon} />
        <View style={styles.title}>
          <BlackText fontSize={16} fontWeight="bold" text={couponModalTitle} />
        </View>
      </View>
      <Touchable disabled={isBusy} onPress={onPressBuyCoupon} style={styles.button}>
        <WhiteText fontSize={16} fontWeight="bold" text={isBusy ? '교환 중…' : '쿠폰 교환하기'} />
      </Touchable>
    </CenteredModal>
  );
}

/**
 * The title is laid over the lower right part of the empty coupon picture, so its offsets depend
 * on the picture's size of 226 by 168.
 */
const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 450,
    padding: 30,
    backgroundColor: '#FCEB71',
  },
  coupon: { width: 226, height: 168 },
  title: {
    position: 'absolute',
    right: 20,
    bottom: 30,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: ColorPalette.white,
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 230,
    minHeight: 50,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
});
