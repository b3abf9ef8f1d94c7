/*
 * Hosts the Nubelo web page for signed-in users. Page messages are handled by name in
 * `pageMessages`, which extends the handlers of the shared pedometer hook, and `shareByAnyName`
 * picks up share messages that have no handler there. The `ready` message starts the exchange: the
 * page gets `init`, then a stored dynamic link, then the orders.
 */
import { observer } from 'mobx-react-lite';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload, takeLinkParams } from '../hosts/createInitPayload';
import { resolveServiceUrl } from '../hosts/getServiceStartUrl';
import { useAccessGuard } from '../hosts/useAccessGuard';
import {
  extraFieldsOf,
  type KakaoShareConfig,
  type PageShareConfig,
} from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { osVersion } from '../platform/device';
import { alert } from '../platform/dialogs';
import { openAppSettings, openOutside } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { NubeloStore } from '../stores/NubeloStore';
import { UserStore } from '../stores/UserStore';
import { DarkStatusBar } from '../ui/screens/DarkStatusBar';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { type PageMessage, parsePageMessage } from '../webview/PageMessage';
import type { PageCommand } from '../webview/pageCommands';
import { createPedometerCommands } from './createPedometerCommands';
import { usePedometerPage } from './usePedometerPage';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'NubeloScreen',
  link: 'createDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'dynamicLink',
};
const kakaoShare: KakaoShareConfig = { ...share, storageName: 'nubelo', usageKind: 'kakaoLink' };
/**
 * Holds what differs between this service and Pemzi for the shared pedometer hook. `as const`
 * keeps `setting` a literal type instead of a plain `string`.
 */
const service = {
  setting: 'nubeloIsRunning',
  setRunning: UserStore.setNubeloIsRunning,
} as const;

const pauseAfter = (url: string) => (url.includes('#vibrate') ? 1000 : 0);

/**
 * Asks `PermissionsUtils` again on each call, one check after the other, so an answer given by the
 * user in between shows up in the next `reloaded` or `permissionResult` message.
 */
const permissions = async () => ({
  ...(await PermissionsUtils.checkPemziPermission()),
  locationPermission: await PermissionsUtils.checkFineLocationPermission(),
  backgroundLocationPermission: await PermissionsUtils.checkAndroidBgLocationPermission(),
});

/**
 * A component of its own, so that the pedometer hook and the other hooks start only after the
 * guard has admitted the user. The screen below couldn't call them conditionally itself.
 */
const NubeloPage = observer(function NubeloPage() {
  const { path, params } = useRouteParams('NubeloScreen');
  const { navigation, page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  const pedometer = usePedometerPage(page, service);

  const getWalkerInfo = async () => ({
    ...createInitPayload(),
    platform: 'android',
    ...(await permissions()),
  });

  // The pedometer's handlers are spread first, so a handler below with the same name would replace
  // the shared one.
  const pageMessages: PageMessageHandlers = {
    ...pedometer.messages,
    async ready() {
      // The order of the keys matters: `getWalkerInfo` brings the real location results, and the
      // two `false` values only win because they come after it. `steps` is read before the user
      // data is requested, so it is the count at that moment. If the response is missing,
      // `userData` is `undefined`.
      const payload = {
        ...(await getWalkerInfo()),
        // Always `false` here, because the page checks these permissions when it needs them.
        locationPermission: false,
        backgroundLocationPermission: false,
        deviceVersion: osVersion(),
        routeParams: takeLinkParams(params),
        steps: pedometer.steps(),
        userData: (await BackendApis.getNubeloUserData())?.data,
        ...(await OfferwallAdManager.getAdId()),
      };
      page.send({ type: 'init', payload });
      const { dynamicLink } = NubeloStore;
      if (dynamicLink) page.send({ type: 'dynamicLink', data: dynamicLink });
      pedometer.sendOrders();
      AppLovinAdManager.initialize(page);
    },
    nubeloReady: pedometer.sendSteps,
    // Sends the real location permissions, unlike `ready`, because nothing overrides the result of
    // `getWalkerInfo` here.
    reloaded: async () => page.send({ type: 'reloaded', payload: await getWalkerInfo() }),
    startNubelo: pedometer.start,
    // Only reads the permissions. The handler below is the one that asks the user, and it answers
    // with a different message type.
    async checkPermission() {
      const payload = { permissionResult: await permissions() };
      page.send({ type: 'permissionResult', payload });
    },
    async requestLocationPermission() {
      const locationPermission = await PermissionsUtils.requestLocationPermission();
      page.send({ type: 'resultLocationPermission', payload: { locationPermission } });
    },
    LinkSetting: openAppSettings,
    // If `page.canGoBack` is false, the screen closes without a question. Otherwise a dialog comes
    // first, and only its confirm button closes the screen.
    goBack() {
      if (!page.canGoBack) return pageNavigation.close();
      confirmLeave('종료', '정말 종료하시겠습니까?', [
        { text: '확인', onPress: () => pageNavigation.close() },
        { text: '취소', style: 'cancel' },
      ]);
    },
    removeDynamicLink: () => NubeloStore.setDynamicLink(''),
    openShare: ({ payload }) => sharing.share(payload, share),
    kakaoShare: ({ payload }) => sharing.kakaoShare(payload, kakaoShare),
    zumivoUpdate: () =>
      alert('업데이트 안내', '새로 출시된 기능들을 사용하려면 업데이트를 해주세요.', [
        { text: '다음에' },
        {
          text: '업데이트하기',
          // `void` drops the promise, so the button handler returns nothing.
          onPress: () => void openOutside(AppConfig.storePage),
        },
      ]),
    showRewardedAd: messages.showRewardedAd,
    vibrate: messages.vibrate,
    externalBrowser: messages.externalBrowser,
  };
  /** Handles share messages, which the page sends under several names. */
  const shareByAnyName = async (text: string) => {
    // Text that yields no message becomes an empty object, so `type` is `undefined` and the next
    // line returns `false`.
    const { type, data }: Partial<PageMessage> = parsePageMessage(text) ?? {};
    // The second `?.` tolerates a `type` that isn't a string and has no `includes`. The match is
    // case-sensitive: `shareVideo` passes, while `openShare` and `kakaoShare` contain only `Share`
    // and don't. The `hasOwn` check leaves names with their own handler to `pageMessages`, so that
    // a message isn't handled twice.
    if (!type?.includes?.('share') || Object.hasOwn(pageMessages, type)) return false;
    await sharing.share(data, share);
    return true;
  };
  const commands: PageCommand[] = [
    ...createPedometerCommands(pageNavigation),
    { marker: '#redirectCouponBox', run: () => navigation.navigate('CouponListScreen') },
  ];

  return (
    <>
      <DarkStatusBar color="#1A1A1A" />
      <AuthenticatedWebPage
        url={resolveServiceUrl(AppConfig.nubeloUrl, path)}
        commands={commands}
        messages={pageMessages}
        onBackKey={() => page.sendBackKey({ type: 'backPress' })}
        page={page}
        pauseAfter={pauseAfter}
        sessionIn="headers"
        interceptMessage={shareByAnyName}
        userAgent="nubelo"
      />
    </>
  );
});

/** A service that rewards walking. */
export const NubeloScreen = observer(function NubeloScreen() {
  // Passes only the texts for guests and no `isOpen` condition, unlike Kesho, so this screen adds
  // no toggle check of its own.
  const isAdmitted = useAccessGuard({
    guestTitle: '알림',
    guestText: '이용을 위해 로그인이 필요해요.',
  });
  return isAdmitted && <NubeloPage />;
});
