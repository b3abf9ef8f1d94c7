import { useMemo, useState } from 'react';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';
import { haptic, vibrate } from '../platform/vibration';
import { GameStore } from '../stores/GameStore';
import { ItemStore } from '../stores/ItemStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { useNavigationUnlessCovered } from '../webview/useNavigationUnlessCovered';
import { useScreenNavigationForPage } from '../webview/useScreenNavigationForPage';
import { useWebPage } from '../webview/useWebPage';
import { usePageSharing } from './usePageSharing';

const vibrationMs = 100;

/** Shows only one alert at a time, because pages request an alert with each press of the back key. */
function createLeaveAlert(): typeof alert {
  let isOpen = false;
  return (title, message, buttons = []) => {
    if (isOpen) return;
    isOpen = true;
    const handleAnswer = ({ onPress }: (typeof buttons)[number]) => {
      isOpen = false;
      onPress?.();
    };
    alert(
      title,
      message,
      buttons.map((button) => ({ ...button, onPress: () => handleAnswer(button) })),
    );
  };
}

/** Returns navigation, sharing and message handlers for a game or a mini-service. Use this hook in an `observer`. */
export function useServiceHost() {
  const navigation = useNavigationUnlessCovered();
  const page = useWebPage();
  const pageNavigation = useScreenNavigationForPage();
  const sharing = usePageSharing(page);
  const [confirmLeave] = useState(createLeaveAlert);

  const messages = useMemo(() => {
    const withJourney =
      (open: (screen: string, params?: never) => void): PageMessageHandlers[string] =>
      ({ data: { screen, payload } }) => {
        if (payload?.journeyBlock) ItemStore.setJourneyBlock(payload.journeyBlock);
        open(screen, payload as never);
      };
    return {
      navigate: withJourney(navigation.navigate),
      navigateReplace: withJourney(navigation.replace),
      externalBrowser: ({ data }) => openOutside(data.url),
      showRewardedAd: ({ data }) => AppLovinAdManager.showAd(data.adType, data.placement),
      vibrate: ({ pattern }) => vibrate(pattern ?? vibrationMs),
      haptic: ({ impactType }) => haptic(impactType),
      allowiPhoneGesture: ({ boolean }) => GameStore.setGestureEnabled(Boolean(boolean)),
    } satisfies PageMessageHandlers;
  }, [navigation]);

  return { navigation, page, pageNavigation, sharing, messages, confirmLeave };
}
