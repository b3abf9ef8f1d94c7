import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { GreetingStore } from '../stores/GreetingStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore, type QueuedModal } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ElementListModal, type ModalElement } from '../ui/ElementListModal';
import { marketingResult } from '../ui/marketingResult';
import { FirstImpressionModal } from './FirstImpressionModal';
import { askFirstImpression, type FirstImpression } from './firstImpression';
import { useFoundGreeting, useGreeting } from './useGreeting';

const greetings = { CRMModal: 'consentResult', FirstImpressionModal: 'firstImpression' } as const;

const enqueue = (modal: QueuedModal) =>
  ModalStore.setShowingQueue([...ModalStore.showingQueue, modal]);

function dequeue(modalName: string) {
  ModalStore.setShowingQueue(
    ModalStore.showingQueue.filter((modal) => modal.modalName !== modalName),
  );
  if (Object.hasOwn(greetings, modalName))
    GreetingStore.close(greetings[modalName as keyof typeof greetings]);
}

const consentResult = (): QueuedModal => ({
  visible: true,
  visibleAt: 'All',
  modalName: 'CRMModal',
  elementInfo: marketingResult(UserStore.userInfo.pushNotificationSetting, '내 정보 > 설정', () => {
    dequeue('CRMModal');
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
  useEffect(() => {
    if (isResultShown) enqueue(consentResult());
  }, [isResultShown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is queued once
  useEffect(() => {
    if (!picture.isShown) return;
    latestViewer.current = viewer;
    enqueue({
      ...picture.found,
      modalName: 'FirstImpressionModal',
      visibleAt: 'MainBottomTabNavigator',
    });
  }, [picture.isShown]);

  const modal = ModalStore.currentModal;
  if (modal?.modalName === 'FirstImpressionModal')
    return (
      <FirstImpressionModal
        modalConfig={modal as FirstImpression}
        setShowModal={() => dequeue(modal.modalName)}
      />
    );
  if (modal?.modalName === 'CRMModal')
    return (
      <ElementListModal
        elementInfo={modal.elementInfo as ModalElement[]}
        setShowModal={() => dequeue(modal.modalName)}
      />
    );
  return null;
});
