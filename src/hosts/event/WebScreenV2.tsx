/*
 * Renders an event's web page together with the handlers that answer its messages. The event host
 * supplies the page, the general messages and the overlays, and this component adds sharing, ads
 * and the reply to `ready`. A user whom the access guard doesn't admit gets an empty screen.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { AppConfig } from '../../config/AppConfig';
import { useRouteParams } from '../../navigation/useRouteParams';
import { GameStore } from '../../stores/GameStore';
import { UserStore } from '../../stores/UserStore';
import type { PageMessageHandlers } from '../../webview/createPageListener';
import { AuthenticatedWebPage } from '../AuthenticatedWebPage';
import { useAccessGuard } from '../useAccessGuard';
import { type PageShareConfig, payloadOf, usePageSharing } from '../usePageSharing';
import { userInitialSetting } from '../userInitialSetting';
import { useEventHost } from './useEventHost';
import { usePageLifecycle } from './usePageLifecycle';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/pordix`,
  screen: 'WebScreenV2',
  linkScreen: 'WebScreenV2Web',
  link: 'createWebScreenV2DynamicLink',
  getPairs: payloadOf,
  usageKind: 'link',
};
/**
 * The spread comes first, so the two later fields override it. Links for KakaoTalk thus carry no
 * `linkScreen`.
 */
const kakaoShare: PageShareConfig = { ...share, linkScreen: undefined, usageKind: 'kakaoLink' };

/** Shows an event page to signed-in users. */
export const WebScreenV2 = observer(function WebScreenV2() {
  const { eventPageMapping, params } = useRouteParams('WebScreenV2');
  const { page, commands, messages, overlays } = useEventHost();
  const sharing = usePageSharing(page);
  const isAdmitted = useAccessGuard();
  useEffect(() => GameStore.setGestureEnabled(false), []);

  const { ready, onBackKey } = usePageLifecycle(page, () => {
    // Link params stored before the sign-up win over those of the current route. They are cleared
    // right after use, so a later visit sends its own params.
    page.send(userInitialSetting({ routeParams: UserStore.userIsFrom ?? params }));
    UserStore.setUserIsFrom(undefined);
  });

  const pageMessages: PageMessageHandlers = {
    ...messages,
    // Must follow the spread of `messages`, or a handler of the same name there would replace this
    // one.
    ready(message) {
      AppLovinAdManager.initialize(page);
      return ready(message);
    },
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    share: ({ data }) => sharing.share(data, share),
    showRewardedAd: ({ data }) => AppLovinAdManager.showAd(data.adType, data.placement),
  };

  // Stays below all hooks, because React needs the same hooks in the same order on every render.
  if (!isAdmitted) return null;
  return (
    <>
      <AuthenticatedWebPage
        allowsBackForwardNavigationGestures
        allowsInlineMediaPlayback
        commands={Object.values(commands)}
        delayMs={50}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        onBackKey={onBackKey}
        page={page}
        url={eventPageMapping?.redirectUrl}
        userAgent="webview"
      />
      {overlays}
    </>
  );
});
