import { useMemo, useState } from 'react';
import { PedometerSignUpNudgeModal } from '../../auth/PedometerSignUpNudgeModal';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { openAppSettings } from '../../platform/links';
import { vibrate } from '../../platform/vibration';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import type { PageMessageHandlers } from '../../webview/createPageListener';
import type { PageCommand } from '../../webview/pageCommands';
import { usePageNavigation } from '../../webview/usePageNavigation';
import { useWebPage } from '../../webview/useWebPage';
import { sendPosition } from '../sendPosition';
import { EventLoginModal } from './EventLoginModal';
import { EventShareSheet } from './EventShareSheet';
import { SelfAuthenticationRequestModal } from './SelfAuthenticationRequestModal';

const guardMs = 300;

/** What the screens of event pages have in common: the page, the ways to other screens, and what lies over the page. */
export function useEventHost({ hasCallback = true } = {}) {
  const navigation = useAppNavigation();
  const page = useWebPage();
  const go = usePageNavigation();
  const [isLoginShown, setIsLoginShown] = useState(false);
  const [isAuthenticationShown, setIsAuthenticationShown] = useState(false);
  const [isPedometerShown, setIsPedometerShown] = useState(false);
  const [shareCode, setShareCode] = useState<string>();

  const onAuthenticated = () => navigation.goBack();
  const askWhoItIs = () => {
    const { selfAuthenticationInfoLogs } = UserStore.userInfo;
    const isOn = hasToggle('onSelfAuthenticationScreen');
    if (!selfAuthenticationInfoLogs && isOn)
      navigation.navigate('SelfAuthenticationScreen', { onSuccess: onAuthenticated });
  };

  const commands = useMemo(
    () =>
      ({
        login: { marker: '#openLoginModal.', run: () => setIsLoginShown(true) },
        shareSheet: {
          marker: '#openBottomShareSheet.',
          hasArgument: true,
          guardMs,
          run: ({ code }) => setShareCode(code),
        },
        authentication: {
          marker: '#openAuthenticationModal.',
          guardMs,
          run: () => setIsAuthenticationShown(true),
        },
        goBack: { marker: '#goBack', guardMs, run: () => go.close() },
        pop: {
          marker: '#pop.',
          hasArgument: true,
          guardMs,
          run: ({ number }) => go.close(number || 2),
        },
        navigate: { marker: '#navigate.', hasArgument: true, guardMs, run: go.navigate },
        replace: { marker: '#replace.', hasArgument: true, guardMs, run: go.replace },
        push: { marker: '#push.', hasArgument: true, guardMs, run: go.push },
        pushToItemScreen: {
          marker: '#pushToItemScreen.',
          hasArgument: true,
          guardMs,
          run: go.push,
        },
        position: {
          marker: '#gpsPermission.',
          guardMs: 500,
          goesOn: true,
          run: () => sendPosition(page),
        },
        vibrate: { marker: '#vibrate.', goesOn: true, run: () => vibrate() },
        settings: { marker: '#navigateToSettings.', goesOn: true, run: openAppSettings },
        pedometer: {
          marker: '#pemziLoginModal.',
          hasArgument: true,
          run({ prop }) {
            setIsPedometerShown(true);
            UserStore.setUserIsFrom(prop);
          },
        },
      }) satisfies Record<string, PageCommand>,
    [go, page],
  );

  /** The same ways, for pages that send messages. */
  const messages = useMemo<PageMessageHandlers>(() => {
    const onJourney =
      (open: typeof go.push): PageMessageHandlers[string] =>
      ({ data }) => {
        if (data.payload?.journeyBlock) ItemStore.setJourneyBlock(data.payload.journeyBlock);
        open(data);
      };
    return {
      navigate: onJourney(go.push),
      pushToItemScreen: onJourney(go.push),
      goBack: () => go.close(),
      pop: ({ data }) => go.close(data?.number || 1),
      push: ({ data }) => go.push(data),
      replace: ({ data }) => go.replace(data),
    };
  }, [go]);

  const layers = (
    <>
      <EventLoginModal
        onSuccessLogin={askWhoItIs}
        setShowModal={setIsLoginShown}
        showModal={isLoginShown}
      />
      <SelfAuthenticationRequestModal
        onSuccess={onAuthenticated}
        setShowModal={setIsAuthenticationShown}
        showModal={isAuthenticationShown}
      />
      <PedometerSignUpNudgeModal setShowModal={setIsPedometerShown} showModal={isPedometerShown} />
      <EventShareSheet
        code={shareCode}
        hasCallback={hasCallback}
        onClose={() => setShareCode(undefined)}
      />
    </>
  );
  return { page, go, commands, messages, layers };
}
