/*
 * Tells the user that a coupon has arrived and offers a button to go shopping. The parent owns the
 * visibility: it passes `showModal`, and the button sets it to false through `setShowModal` before
 * navigating. The kind of coupon decides where the button leads.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';

/**
 * Both coupon values can be present. The value for photos takes precedence over the one for the
 * review event.
 */
interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  /** Value of the coupon in the product's review event, in won. */
  couponValue: number;
  /** Whether the seller gives a coupon for photos. */
  isPhotoReviewCouponSku: unknown;
  PhotoReviewCouponValue?: number;
}

/** Shows the coupon for a review with photos. Only the button closes the dialog. */
export function PhotoReviewCouponModal({
  showModal,
  setShowModal,
  couponValue,
  isPhotoReviewCouponSku,
  PhotoReviewCouponValue,
}: Props) {
  const navigation = useAppNavigation();
  // Takes the first value that isn't 0 or missing. With `PhotoReviewCouponValue` 0 and
  // `couponValue` 3000, the result is 3000. If both are 0, the ticket and amount are hidden, but
  // the title and button remain.
  const value = Number(PhotoReviewCouponValue || couponValue || 0);
  const goShopping = () => {
    // Navigation alone doesn't change the parent's state, so the dialog is hidden explicitly
    // first.
    setShowModal(false);
    // `replace` removes the current screen from the stack, so going back from the coupon list
    // doesn't reopen the submitted form.
    if (isPhotoReviewCouponSku) navigation.replace('CouponListScreen');
    else navigation.navigate('MainBottomTabNavigator');
  };
  return (
    <CenteredModal name="쿠폰 도착!" style={styles.card} visible={showModal} width={290}>
      <WhiteText
        accessibilityRole="header"
        fontSize={20}
        fontWeight="bold"
        style={styles.title}
        text="쿠폰 도착!"
      />
      {value > 0 && (
        <View style={styles.coupon}>
          <ImageManager size={140} source="DoubleTicket" />
          <TextAtom color="#FFD000" fontSize={28} fontWeight="bold" text={won(value)} />
        </View>
      )}
      <Touchable onPress={goShopping} style={styles.button}>
        <WhiteText fontSize={16} fontWeight="bold" text="상품 쇼핑하러 가기" />
        <ImageManager size={16} source="NextWhite" />
      </Touchable>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 20, backgroundColor: '#30333D' },
  title: { textAlign: 'center' },
  coupon: { alignItems: 'center', gap: 12 },
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'white',
  },
});
