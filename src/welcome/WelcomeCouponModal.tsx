/*
 * Shows the coupon notice either as an automatic popup, when its turn comes and the tabs are
 * focused, or directly after a coupon link, which skips both conditions. The flags in
 * `MainStackStore` drive it, and closing resets them.
 */
import { observer } from 'mobx-react-lite';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { marketingConsentResultTexts } from '../ui/modals/marketingConsentResultNotice';
import { CenterModal } from './CenterModal';
import { useAutoPopup } from './useAutoPopup';

/** Tells the user that a coupon has arrived. New members also see the result of their marketing consent. */
export const WelcomeCouponModal = observer(function WelcomeCouponModal({
  areTabsFocused,
}: {
  areTabsFocused: boolean;
}) {
  const { showWelcomeCouponModal, isCouponLinkOpen } = MainStackStore;
  const isShown = useAutoPopup(
    'welcomeCoupon',
    showWelcomeCouponModal && areTabsFocused,
    MainStackStore.isWelcomeCouponAwaited && areTabsFocused,
  );
  const { needsLogin, pushNotificationSetting } = UserStore.userInfo;
  // Guests don't see a consent result, even if the setting is present.
  const hasDecided = Boolean(pushNotificationSetting?.showMarketingResult) && !needsLogin;
  const close = () => {
    // Cleared only if the result was on display; otherwise it would be lost unseen.
    if (hasDecided) UserStore.setShowMarketingResult(false);
    MainStackStore.setShowWelcomeCouponModal(false);
    // If this stayed true, the next coupon would appear without waiting for its turn.
    MainStackStore.setIsCouponLinkOpen(false);
    AutoPopupStore.close('welcomeCoupon');
  };
  return (
    <CenterModal
      note={
        hasDecided
          ? Object.values(marketingConsentResultTexts(pushNotificationSetting, '내 정보 > 설정'))
          : undefined
      }
      setShowModal={close}
      type="newUserCoupon18to24"
      visible={isShown || (showWelcomeCouponModal && isCouponLinkOpen)}
    />
  );
});
