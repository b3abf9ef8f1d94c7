/*
 * Hosts the Pemzi web page, with step counting and order messages supplied by the shared pedometer
 * hook. The exported screen mounts the inner component only for admitted users, so none of its
 * hooks run for guests. When the page sends `ready`, it gets `initWeb` and then the orders, and a
 * `reloaded` message repeats only the walker data.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload, takeLinkParams } from '../hosts/createInitPayload';
import { createCacheBuster } from '../hosts/getServiceStartUrl';
import { useAccessGuard } from '../hosts/useAccessGuard';
import { type PageShareConfig, payloadOf } from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { osVersion } from '../platform/device';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { UserStore } from '../stores/UserStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { createPedometerCommands } from './createPedometerCommands';
import { usePedometerPage } from './usePedometerPage';

const share: PageShareConfig = {
  landingPage: `${AppConfig.pemziUrl}/`,
  screen: 'PemziScreen',
  link: 'createPemziDynamicLink',
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
};
const service = {
  setting: 'pemziIsRunning',
  setRunning: UserStore.setPemziIsRunning,
} as const;

const pauseAfter = (url: string) => (url.includes('#vibrate') ? 0 : 1000);

const Pedometer = observer(function Pedometer() {
  const { params } = useRouteParams('PemziScreen');
  const { navigation, page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  const pedometer = usePedometerPage(page, service);
  // The initializer runs once per mount, so the URL stays the same across renders. Building it
  // during each render would change the random number, and the web view would load the page again.
  const [url] = useState(() => `${AppConfig.pemziUrl}/?randomNumber=${createCacheBuster()}`);

  // Queried anew for both `ready` and `reloaded`, so the page sees a permission that changed in
  // between.
  const getWalkerInfo = async () => ({
    ...createInitPayload(),
    platform: 'android',
    ...(await PermissionsUtils.checkPemziPermission()),
  });

  const pageMessages: PageMessageHandlers = {
    ...pedometer.messages,
    async ready() {
      // Link params stored before this visit are handed out once. After that, `takeLinkParams`
      // gives the params of the route itself.
      const data = {
        ...(await getWalkerInfo()),
        deviceVersion: osVersion(),
        routeParams: takeLinkParams(params),
        ...(await OfferwallAdManager.getAdId()),
      };
      // This page reads its content from `data`, and its first message is `initWeb`. Nubelo uses
      // `payload` and `init`, so the two handlers can't simply be merged.
      page.send({ type: 'initWeb', data });
      pedometer.sendOrders();
      AppLovinAdManager.initialize(page);
    },
    reloaded: async () => page.send({ type: 'reloaded', data: await getWalkerInfo() }),
    startPemzi: pedometer.start,
    moveToCoupon: () => navigation.navigate('CouponListScreen'),
    moveToNubelo: () => navigation.navigate('NubeloScreen', { path: '/nubelo/home' }),
    // Asks before closing in each case, whereas Nubelo skips the question when its page can't go
    // back.
    goBack: () =>
      confirmLeave('종료', '정말 토브카를 종료하시겠습니까?', [
        { text: '확인', onPress: () => pageNavigation.close() },
        { text: '취소', style: 'cancel' },
      ]),
    async share({ data }) {
      await sharing.share(data, share);
      // Sent only after the share has resolved, so the page hears nothing if sharing rejects.
      page.send({ type: 'shareLoaded' });
    },
    // `??` falls back only for `null` and `undefined`, so any other placement from the page is
    // passed on unchanged.
    showAppLovinAd: ({ data }) => AppLovinAdManager.showAd(data.adType, data.placement ?? 'TOVKA'),
    externalBrowser: messages.externalBrowser,
  };

  return (
    <AuthenticatedWebPage
      url={url}
      commands={createPedometerCommands(pageNavigation)}
      messages={pageMessages}
      onBackKey={() => page.sendBackKey({ type: 'backPress' })}
      page={page}
      pauseAfter={pauseAfter}
      sessionIn="url"
      userAgent="pemzi"
    />
  );
});

/** The pedometer. Guests are asked to sign in before the app asks for permissions. */
export const PemziScreen = observer(function PemziScreen() {
  const isAdmitted = useAccessGuard({
    guestTitle: '알림',
    guestText: '토브카 이용을 위해 로그인이 필요해요.',
  });
  return isAdmitted && <Pedometer />;
});
