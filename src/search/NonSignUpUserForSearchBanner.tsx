/*
 * Shows a banner that invites users without an account to sign up. The type selects the picture,
 * the label and which of the two callbacks a press calls.
 */
import { StyleSheet } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';

type SearchBannerType = 'NonSignUpUserGrovio' | 'NonSignUpUserCoupon';

interface Props {
  type: SearchBannerType;
  setShowGrovioSignUpModal: (isShown: boolean) => void;
  /** Opens the sign-up sheet. */
  setModalVisible: (isVisible: boolean) => void;
}

/**
 * Needs an entry for each SearchBannerType, because the type is the key by which the banner is
 * looked up.
 */
const banners = {
  NonSignUpUserGrovio: { picture: pictureUrls.farm, label: '무료 농장 시작하기' },
  NonSignUpUserCoupon: { picture: pictureUrls.coupon, label: '쿠폰 받고 시작하기' },
};

export function NonSignUpUserForSearchBanner({
  type,
  setShowGrovioSignUpModal,
  setModalVisible,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  // Does nothing for a user who needs no login, so such presses aren't logged either. Otherwise
  // the press is logged under the banner's type before the modal or the sheet opens.
  const searchBannerClick = () => {
    if (!UserStore.userInfo.needsLogin) return;
    BackendApis.recordEventLog('SearchBanner', type);
    if (type === 'NonSignUpUserGrovio') setShowGrovioSignUpModal(true);
    else setModalVisible(true);
  };
  // The picture fills the window except for the margins of 16 on both sides, and keeps its ratio:
  // a width of 375 gives 343 by 120.
  const { picture, label } = banners[type];
  return (
    <Touchable accessibilityLabel={label} onPress={searchBannerClick} style={styles.banner}>
      <RemotePicture
        style={{ width: width - 32, height: (width - 32) / (343 / 120) }}
        uri={resize(picture)}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  banner: {
    marginHorizontal: 16,
    marginTop: 4,
    marginBottom: 16,
    borderRadius: 8,
    overflow: 'hidden',
  },
});
