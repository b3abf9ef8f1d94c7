import { observer } from 'mobx-react-lite';
import { deviceKeys } from '../platform/deviceKeys';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { hideUntilMidnight } from '../stores/hideUntilMidnight';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { toEpochMs } from '../text/toKoreanTime';
import { CenterModal } from './CenterModal';
import { isNewMember } from './isNewMember';
import { useAutoPopup } from './useAutoPopup';

const type = 'firstConversionNudge';
const dayMs = 86_400_000;

/** New members see other greetings on their first day, so the offer starts on the second day. */
function shouldShowNudge() {
  const { needsLogin, isPayedUser, registeredAt, permanentMarks } = UserStore.userInfo;
  return (
    !needsLogin &&
    !isPayedUser &&
    !permanentMarks?.FirstConversionNudge_activeStep &&
    isNewMember(UserStore.userInfo) === true &&
    toEpochMs(registeredAt) < serverNow() - dayMs
  );
}

/** Offers first-purchase prices. After the user has closed the offer, it stays hidden until midnight. */
export const FirstPurchaseModal = observer(function FirstPurchaseModal() {
  const isHome = UserStore.currentScreenName === '추천';
  const isShown = useAutoPopup('firstPurchase', isHome && shouldShowNudge());
  const close = () => {
    hideUntilMidnight(deviceKeys.hiddenModal + type);
    AutoPopupStore.close('firstPurchase');
  };
  return <CenterModal setShowModal={close} type={type} visible={isShown} />;
});
