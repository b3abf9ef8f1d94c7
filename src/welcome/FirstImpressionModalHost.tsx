import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore, type QueuedModal } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ElementListModal, type ModalElement } from '../ui/ElementListModal';
import { marketingConsentNotice } from '../ui/marketingConsentNotice';
import { FirstImpressionModal } from './FirstImpressionModal';
import { fetchFirstImpression } from './firstImpression';
import { useGreeting, useLoadedGreeting } from './useGreeting';

/** Tells others what stands over the screens, as long as it is its turn. */
function useRegisterShownModal(isItsTurn: boolean, modal: () => QueuedModal) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is queued once
  useEffect(() => {
    if (!isItsTurn) return;
    const own = modal();
    ModalStore.setShowingQueue([...ModalStore.showingQueue, own]);
    return () => ModalStore.setShowingQueue(ModalStore.showingQueue.filter((each) => each !== own));
  }, [isItsTurn]);
}

const consentResult = (): QueuedModal => ({
  visible: true,
  visibleAt: 'All',
  modalName: 'CRMModal',
  elementInfo: marketingConsentNotice(
    UserStore.userInfo.pushNotificationSetting,
    '내 정보 > 설정',
    () => {
      AutoPopupStore.close('consentResult');
      UserStore.setShowMarketingResult(false);
    },
  ),
});

interface Props {
  /** Whoever is on another screen has something to do there, and reads this afterwards. */
  areTabsFocused: boolean;
}

/** Draws what greets in the middle of the screen: how the new member decided on marketing, and the picture of the day. */
export const FirstImpressionModalHost = observer(function FirstImpressionModalHost({
  areTabsFocused,
}: Props) {
  const { _id, needsLogin, pushNotificationSetting } = UserStore.userInfo;
  // Guests and members have pictures of their own.
  const viewer = `${_id} ${needsLogin}`;
  const latestViewer = useRef('');
  const isHome = _id !== '' && UserStore.currentScreenName === '추천';
  const picture = useLoadedGreeting('firstImpression', isHome, async () => {
    if (latestViewer.current === viewer) return undefined;
    const found = await fetchFirstImpression();
    if (!found) latestViewer.current = viewer;
    return found;
  });

  const hasDecided = Boolean(pushNotificationSetting?.showMarketingResult) && !needsLogin;
  // The coupon of a new member brings the words along.
  const isCouponDue =
    MainStackStore.isWelcomeCouponAwaited || MainStackStore.showWelcomeCouponModal;
  const isResultShown = useGreeting('consentResult', hasDecided && areTabsFocused && !isCouponDue);
  useRegisterShownModal(isResultShown, consentResult);
  useRegisterShownModal(picture.isShown, () => ({
    ...picture.found,
    modalName: 'FirstImpressionModal',
    visibleAt: 'MainBottomTabNavigator',
  }));

  const modal = ModalStore.currentModal;
  return (
    <>
      {picture.found && (
        <FirstImpressionModal
          modalConfig={picture.found}
          setShowModal={() => {
            latestViewer.current = viewer;
            AutoPopupStore.close('firstImpression');
          }}
          visible={picture.isShown}
        />
      )}
      {modal?.modalName === 'CRMModal' && (
        <ElementListModal
          elementInfo={modal.elementInfo as ModalElement[]}
          setShowModal={() => AutoPopupStore.close('consentResult')}
        />
      )}
    </>
  );
});
