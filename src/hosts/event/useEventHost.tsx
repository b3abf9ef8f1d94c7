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
import { useScreenNavigationForPage } from '../../webview/useScreenNavigationForPage';
import { useWebPage } from '../../webview/useWebPage';
import { sendPositionToPage } from '../sendPositionToPage';
import { EventLoginModal } from './EventLoginModal';
import { EventShareSheet } from './EventShareSheet';
import { SelfAuthenticationRequestModal } from './SelfAuthenticationRequestModal';

const guardMs = 300;

/** Returns the commands, message handlers and overlays for a screen that shows an event page. */
export function useEventHost({ hasCallback = true } = {}) {
  const navigation = useAppNavigation();
  const page = useWebPage();
  const pageNavigation = useScreenNavigationForPage();
  const [isLoginShown, setIsLoginShown] = useState(false);
  const [isAuthenticationShown, setIsAuthenticationShown] = useState(false);
  const [isPedometerShown, setIsPedometerShown] = useState(false);
  const [shareCode, setShareCode] = useState<string>();

  const onAuthenticated = () => navigation.goBack();
  const requestAuthentication = () => {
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
          duplicateWindowMs: guardMs,
          run: ({ code }) => setShareCode(code),
        },
        authentication: {
          marker: '#openAuthenticationModal.',
          duplicateWindowMs: guardMs,
          run: () => setIsAuthenticationShown(true),
        },
        goBack: {
          marker: '#goBack',
          duplicateWindowMs: guardMs,
          run: () => pageNavigation.close(),
        },
        pop: {
          marker: '#pop.',
          hasArgument: true,
          duplicateWindowMs: guardMs,
          run: ({ number }) => pageNavigation.close(number || 2),
        },
        navigate: {
          marker: '#navigate.',
          hasArgument: true,
          duplicateWindowMs: guardMs,
          run: pageNavigation.navigate,
        },
        replace: {
          marker: '#replace.',
          hasArgument: true,
          duplicateWindowMs: guardMs,
          run: pageNavigation.replace,
        },
        push: {
          marker: '#push.',
          hasArgument: true,
          duplicateWindowMs: guardMs,
          run: pageNavigation.push,
        },
        pushToItemScreen: {
          marker: '#pushToItemScreen.',
          hasArgument: true,
          duplicateWindowMs: guardMs,
          run: pageNavigation.push,
        },
        position: {
          marker: '#gpsPermission.',
          duplicateWindowMs: 500,
          allowsFurtherCommands: true,
          run: () => sendPositionToPage(page),
        },
        vibrate: { marker: '#vibrate.', allowsFurtherCommands: true, run: () => vibrate() },
        settings: {
          marker: '#navigateToSettings.',
          allowsFurtherCommands: true,
          run: openAppSettings,
        },
        pedometer: {
          marker: '#pemziLoginModal.',
          hasArgument: true,
          run({ prop }) {
            setIsPedometerShown(true);
            UserStore.setUserIsFrom(prop);
          },
        },
      }) satisfies Record<string, PageCommand>,
    [pageNavigation, page],
  );

  /** Some pages send these messages to navigate. Other pages use `commands`. */
  const messages = useMemo<PageMessageHandlers>(() => {
    const withJourney =
      (open: typeof pageNavigation.push): PageMessageHandlers[string] =>
      ({ data }) => {
        if (data.payload?.journeyBlock) ItemStore.setJourneyBlock(data.payload.journeyBlock);
        open(data);
      };
    return {
      navigate: withJourney(pageNavigation.push),
      pushToItemScreen: withJourney(pageNavigation.push),
      goBack: () => pageNavigation.close(),
      pop: ({ data }) => pageNavigation.close(data?.number || 1),
      push: ({ data }) => pageNavigation.push(data),
      replace: ({ data }) => pageNavigation.replace(data),
    };
  }, [pageNavigation]);

  const overlays = (
    <>
      <EventLoginModal
        onSuccessLogin={requestAuthentication}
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
  return { page, pageNavigation, commands, messages, overlays };
}
