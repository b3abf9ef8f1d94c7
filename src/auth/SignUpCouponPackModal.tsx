/*
 * Offers the coupon pack for new members and leads guests to the sign-in screen. The parent passes
 * the visibility, but closing goes through `UserStore`, so the parent must derive `showModal` from
 * the same flag. The picture, the coupon row and the confirm button all open the sign-in screen;
 * the close button only closes the modal.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ImageManager } from '../ui/pictures/ImageManager';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { useFittedPictureSize } from '../ui/pictures/useFittedPictureSize';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { RedText } from '../ui/text/RedText';

interface Props {
  showModal: boolean;
  /** The `screen` param of the link that the guest opened. May be empty. */
  origin: string;
}

/** Keeps the modal small on an unfolded phone. */
const maxModalWidth = 440;

/**
 * Used both for closing the modal and before navigating, so that the flag is cleared either way.
 */
const dismiss = () => UserStore.setShowSignUpModal(false);

export function SignUpCouponPackModal({ showModal, origin }: Props) {
  const navigation = useAppNavigation();
  const window = useZumivoWindowDimensions();
  // Base for the sizes below. A phone of 390 uses its full width, while an unfolded one of 800 is
  // treated as 440.
  const width = Math.min(window.width, maxModalWidth);
  // Side of the square picture: 390 * 0.6 = 234, unless the hook fits it into less space. The card
  // is at least size / 0.6 high, here 390, and the picture is requested at twice its size, here
  // 468.
  const { height: size } = useFittedPictureSize(width * 0.6, width * 0.6);
  // Hides the modal first, so that it does not cover the sign-in screen. Only the picture passes
  // the origin on, and only if it is not empty. The other two buttons navigate without params, so
  // the sign-in screen falls back to its default origin.
  const openSignIn = (params?: { origin: string }) => {
    dismiss();
    navigation.navigate('MainBMyInfoScreen', params);
  };

  // The modal takes 70% of the base width, so 273 of 390. The confirm button is 12% of it but at
  // least 44 high: 390 gives 46.8, whereas 320 would give 38.4 and is raised to 44.
  return (
    <CenteredModal
      isTransparent
      name="신규회원 쿠폰팩"
      onClose={dismiss}
      visible={showModal}
      width={width * 0.7}
    >
      {(close) => (
        <>
          <CloseButton onPress={() => close()} size={28} style={styles.close} />
          <View style={[styles.card, { minHeight: size / 0.6 }]}>
            <Touchable
              accessibilityLabel="신규회원 쿠폰팩 받기"
              onPress={() => openSignIn(origin ? { origin } : undefined)}
              style={styles.picture}
            >
              <RemotePicture
                style={{ width: size, height: size }}
                uri={resize(pictureUrls.couponPack, Math.round(size * 2), Math.round(size * 2))}
              />
            </Touchable>
            <Touchable onPress={() => openSignIn()} style={styles.coupons}>
              <ImageManager size={25} source="CheckSmall" />
              <View style={styles.lines}>
                <BlackText fontSize={15} fontWeight="bold" text="3만원 즉시 할인 쿠폰팩" />
                <GrayText fontSize={13} text="(신규회원 한정 특별 쿠폰)" />
              </View>
            </Touchable>
            <Touchable
              onPress={() => openSignIn()}
              style={[styles.confirm, { height: Math.max(44, width * 0.12) }]}
            >
              <RedText fontSize={16} fontWeight="bold" text="확인" />
            </Touchable>
          </View>
        </>
      )}
    </CenteredModal>
  );
}

/**
 * `overflow: 'hidden'` clips the content to the rounded corners of the card. `flexShrink` lets the
 * coupon texts wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  close: { alignSelf: 'flex-end', alignItems: 'flex-end' },
  card: { borderRadius: 16, overflow: 'hidden', backgroundColor: ColorPalette.white },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  coupons: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    margin: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.gray30,
    borderRadius: 8,
  },
  lines: { flexShrink: 1 },
  confirm: {
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: ColorPalette.gray10,
  },
});
