import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore, type QueuedModal } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ElementListModal, type ModalElement } from '../ui/modals/ElementListModal';
import { marketingConsentResultNotice } from '../ui/modals/marketingConsentResultNotice';
import { FirstImpressionModal } from './FirstImpressionModal';
import { fetchFirstImpression } from './firstImpression';
import { useAutoPopup, useLoadedAutoPopup } from './useAutoPopup';

function useRegisterShownModal(isShown: boolean, modal: () => QueuedModal) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `modal` is read once, when it is shown
  useEffect(() => {
    if (!isShown) return;
    const entry = modal();
    ModalStore.setShowingQueue([...ModalStore.showingQueue, entry]);
    return () => ModalStore.removeFromQueue(entry);
  }, [isShown]);
}

const consentResult = () =>
  marketingConsentResultNotice('내 정보 > 설정', () => AutoPopupStore.close('consentResult'));

interface Props {
  /** `false` while another screen covers the tabs. */
  areTabsFocused: boolean;
}

/** Shows the image of the day, and confirms the user's decision on marketing messages. */
export const FirstImpressionModalHost = observer(function FirstImpressionModalHost({
  areTabsFocused,
}: Props) {
  const { _id, needsLogin, pushNotificationSetting } = UserStore.userInfo;
  // Guests and members get different images.
  const viewer = `${_id} ${needsLogin}`;
  const finishedViewer = useRef('');
  const isHome = _id !== '' && UserStore.currentScreenName === '추천';
  const picture = useLoadedAutoPopup('firstImpression', isHome, async () => {
    if (finishedViewer.current === viewer) return undefined;
    const impression = await fetchFirstImpression();
    if (!impression) finishedViewer.current = viewer;
    return impression;
  });

  const hasDecided = Boolean(pushNotificationSetting?.showMarketingResult) && !needsLogin;
  // The welcome coupon's modal also contains the result of the marketing consent, so this component must not show the
  // result again.
  const isCouponDue =
    MainStackStore.isWelcomeCouponAwaited || MainStackStore.showWelcomeCouponModal;
  const isResultShown = useAutoPopup('consentResult', hasDecided && areTabsFocused && !isCouponDue);
  useRegisterShownModal(isResultShown, consentResult);
  useRegisterShownModal(picture.isShown, () => ({
    ...picture.content,
    modalName: 'FirstImpressionModal',
    visibleAt: 'MainBottomTabNavigator',
  }));

  const modal = ModalStore.currentModal;
  return (
    <>
      {picture.content && (
        <FirstImpressionModal
          modalConfig={picture.content}
          setShowModal={() => {
            finishedViewer.current = viewer;
            AutoPopupStore.close('firstImpression');
          }}
          visible={picture.isShown}
        />
      )}
      {modal?.modalName === 'CRMModal' && (
        <ElementListModal
          elementInfo={modal.elementInfo as ModalElement[]}
          setShowModal={() => {
            AutoPopupStore.close('consentResult');
            ModalStore.removeFromQueue(modal);
          }}
        />
      )}
    </>
  );
});
