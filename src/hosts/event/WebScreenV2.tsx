import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { GameStore } from '../../stores/GameStore';
import { UserStore } from '../../stores/UserStore';
import type { PageMessages } from '../../webview/createPageListener';
import { EventPage } from './EventPage';
import { useEventHost } from './useEventHost';
import { usePageReadiness } from './usePageReadiness';
import { type PageSharing, usePageSharing } from './usePageSharing';
import { userInitialSetting } from './userInitialSetting';

const sharing: PageSharing = {
  landingPath: '/pordix',
  screen: 'WebScreenV2',
  kakaoLink: 'createWebScreenV2DynamicLink',
  pairsOf: ({ payload }) => payload,
  makeLink: async (links, { shareType, title, description, imageUrl, payload }, userId) =>
    // Some pages bring a link of their own.
    payload?.link
      ? String(payload.link)
      : links.createWebScreenV2DynamicLink({
          shareType,
          screen: 'WebScreenV2Web',
          userId,
          linkType: 'dynamicLink',
          title,
          description,
          imageUrl,
          payload,
        }),
  usageKind: 'link',
  beforeLink: '\n링크: ',
};

/** An event for members, whose page learns from which link its visitor came. */
export const WebScreenV2 = observer(function WebScreenV2() {
  const { eventPageMapping, params } = useRouteParams('WebScreenV2');
  const { page, go, commands, messages, layers } = useEventHost();
  const { onPressKakaoShare, onPressShare } = usePageSharing(sharing, page);
  const { needsLogin } = UserStore.userInfo;

  useEffect(() => {
    GameStore.setGestureEnabled(false);
    if (!UserStore.userInfo.needsLogin) return;
    alert('로그인이 필요한 서비스에요');
    go.close();
  }, [go]);

  const { ready, onBackKey } = usePageReadiness(page, () => {
    page.tell(userInitialSetting({ routeParams: UserStore.userIsFrom ?? params }));
    UserStore.setUserIsFrom(undefined);
  });

  const pageMessages: PageMessages = {
    ...messages,
    ready(message) {
      AppLovinAdManager.initialize(page);
      return ready(message);
    },
    kakaoShare: ({ data }) => onPressKakaoShare(data),
    share: ({ data }) => onPressShare(data),
    showRewardedAd: ({ data }) => AppLovinAdManager.showAd(data.adType, data.placement),
  };

  if (needsLogin) return null;
  return (
    <>
      <EventPage
        allowsBackForwardNavigationGestures
        allowsInlineMediaPlayback
        commands={Object.values(commands)}
        delayMs={50}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        onBackKey={onBackKey}
        page={page}
        redirectUrl={eventPageMapping?.redirectUrl}
        userAgent="webview"
      />
      {layers}
    </>
  );
});
