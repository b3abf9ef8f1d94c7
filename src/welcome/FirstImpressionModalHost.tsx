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
import { useGreeting } from './useGreeting';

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
  const picture = useRef<FirstImpression>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: guests and members have pictures of their own
  useEffect(() => {
    if (!_id || UserStore.currentScreenName === 'Drama') return;
    askFirstImpression().then((found) => {
      if (!found || UserStore.currentScreenName !== '추천') return;
      picture.current = found;
      GreetingStore.offer('firstImpression');
    });
  }, [_id, needsLogin]);

  const hasDecided = Boolean(pushNotificationSetting?.showMarketingResult) && !needsLogin;
  // The coupon of a new member brings the words along.
  const isCouponDue =
    MainStackStore.isWelcomeCouponAwaited || MainStackStore.showWelcomeCouponModal;
  const isResultShown = useGreeting('consentResult', hasDecided && areTabsFocused && !isCouponDue);
  useEffect(() => {
    if (isResultShown) enqueue(consentResult());
  }, [isResultShown]);
  const isPictureShown = GreetingStore.shown === 'firstImpression';
  useEffect(() => {
    if (isPictureShown)
      enqueue({
        ...picture.current,
        modalName: 'FirstImpressionModal',
        visibleAt: 'MainBottomTabNavigator',
      });
  }, [isPictureShown]);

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
