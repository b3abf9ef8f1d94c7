import { useMemo } from 'react';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { openOutside } from '../platform/links';
import { haptic, vibrate } from '../platform/vibration';
import { GameStore } from '../stores/GameStore';
import { ItemStore } from '../stores/ItemStore';
import type { PageMessages } from '../webview/createPageListener';
import { useNavigationOfPage } from '../webview/useNavigationOfPage';
import { usePage } from '../webview/usePage';
import { usePageNavigation } from '../webview/usePageNavigation';
import { sendContacts } from './sendContacts';
import { usePageSharing } from './usePageSharing';

const vibrationMs = 100;

/**
 * What the screens of the hosted services have in common. Each of them picks the messages that its page knows, adds its
 * own, and hands them to a `SessionPage`. Observers only.
 */
export function useServiceHost() {
  const navigation = useNavigationOfPage();
  const page = usePage();
  const go = usePageNavigation();
  const sharing = usePageSharing(page);

  const messages = useMemo(() => {
    const onJourney =
      (open: (screen: string, params?: never) => void): PageMessages[string] =>
      ({ data: { screen, payload } }) => {
        if (payload?.journeyBlock) ItemStore.setJourneyBlock(payload.journeyBlock);
        open(screen, payload as never);
      };
    return {
      navigate: onJourney(navigation.navigate),
      navigateReplace: onJourney(navigation.replace),
      externalBrowser: ({ data }) => openOutside(data.url),
      showRewardedAd: ({ data }) => AppLovinAdManager.showAd(data.adType, data.placement),
      vibrate: ({ pattern }) => vibrate(pattern ?? vibrationMs),
      haptic: ({ impactType }) => haptic(impactType),
      allowiPhoneGesture: ({ boolean }) => GameStore.setGestureEnabled(Boolean(boolean)),
      checkContactPermission: () => sendContacts(page),
    } satisfies PageMessages;
  }, [navigation, page]);

  return { navigation, page, go, sharing, messages };
}
