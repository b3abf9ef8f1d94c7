import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { GreetingStore } from '../stores/GreetingStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore, type QueuedModal } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ElementListModal, type ModalElement } from '../ui/ElementListModal';
import { marketingResult } from '../ui/marketingResult';
import { FirstImpressionModal } from './FirstImpressionModal';
import { askFirstImpression } from './firstImpression';
import { useFoundGreeting, useGreeting } from './useGreeting';

/** Tells others what stands over the screens, as long as it is its turn. */
function useQueue(isItsTurn: boolean, modal: () => QueuedModal) {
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
  elementInfo: marketingResult(UserStore.userInfo.pushNotificationSetting, '내 정보 > 설정', () => {
    GreetingStore.close('consentResult');
    UserStore.setShowMarketingResult(false);
  }),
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
  const picture = useFoundGreeting('firstImpression', isHome, async () => {
    if (latestViewer.current === viewer) return undefined;
    const found = await askFirstImpression();
    if (!found) latestViewer.current = viewer;
    return found;
  });

  const hasDecided = Boolean(pushNotificationSetting?.showMarketingResult) && !needsLogin;
  // The coupon of a new member brings the words along.
  const isCouponDue =
    MainStackStore.isWelcomeCouponAwaited || MainStackStore.showWelcomeCouponModal;
  const isResultShown = useGreeting('consentResult', hasDecided && areTabsFocused && !isCouponDue);
  useQueue(isResultShown, consentResult);
  useQueue(picture.isShown, () => ({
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
            GreetingStore.close('firstImpression');
          }}
          visible={picture.isShown}
        />
      )}
      {modal?.modalName === 'CRMModal' && (
        <ElementListModal
          elementInfo={modal.elementInfo as ModalElement[]}
          setShowModal={() => GreetingStore.close('consentResult')}
        />
      )}
    </>
  );
});
