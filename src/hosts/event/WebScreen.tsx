import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { getRewardedAdProvider } from '../../ads/getRewardedAdProvider';
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import { AppConfig } from '../../config/AppConfig';
import { useRouteParams } from '../../navigation/useRouteParams';
import { openOutside } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { GameStore } from '../../stores/GameStore';
import { StepCounterModule, useStepCount } from '../../stores/StepCounterModule';
import type { PageMessageHandlers } from '../../webview/createPageListener';
import type { PageCommand } from '../../webview/pageCommands';
import { AuthenticatedWebPage } from '../AuthenticatedWebPage';
import { reenableResumeRefreshAfter } from '../reenableResumeRefreshAfter';
import {
  extraFieldsOf,
  type KakaoShareConfig,
  type PageShareConfig,
  payloadOf,
  usePageSharing,
} from '../usePageSharing';
import { userInitialSetting } from '../userInitialSetting';
import { useEventHost } from './useEventHost';
import { usePageLifecycle } from './usePageLifecycle';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/wempa-main`,
  screen: 'WebScreen',
  link: 'createDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'dynamicLink',
  linkPrefix: '',
};
const kakaoShare: KakaoShareConfig = {
  ...share,
  link: 'createWempaDynamicLink',
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
  logLocation: (shareType) => `Wempa_${shareType}`,
};

/** Shows the check-in page, the webtoon page or an event page. */
export const WebScreen = observer(function WebScreen() {
  const { eventPageMapping } = useRouteParams('WebScreen');
  const { page, pageNavigation, commands, messages, overlays } = useEventHost();
  const sharing = usePageSharing(page);
  const isWebtoon = eventPageMapping?.eventPageName === 'wempa';
  const steps = useStepCount();
  const getStepData = () => ({ steps, nowDate: new Date() });

  useEffect(() => {
    page.send({ type: 'steps', steps, nowDate: new Date() });
  }, [page, steps]);
  useEffect(() => () => StatusBar.setHidden(false), []);

  const { ready, onBackKey } = usePageLifecycle(page, async () =>
    page.send(userInitialSetting({ OS: 'android', ...(await OfferwallAdManager.getAdId()) })),
  );

  const startCounting = (type: string) => {
    StepCounterModule.start();
    page.send({ type, ...getStepData() });
  };

  const webtoonAds = getRewardedAdProvider('WEMPA');
  const pageMessages: PageMessageHandlers = {
    ...messages,
    ready(message) {
      if (!isWebtoon) AppLovinAdManager.initialize(page);
      return ready(message);
    },
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    linkShare: ({ data }) => sharing.share(data, share),
    externalBrowser: ({ data }) => openOutside(data.url),
    allowiPhoneGesture: ({ boolean }) => GameStore.setGestureEnabled(boolean),
    statusBarStatus: ({ data }) => StatusBar.setHidden(Boolean(data.hidden)),

    showRewardedAd: ({ data }) =>
      data.product === 'WEMPA'
        ? webtoonAds.show(data)
        : AppLovinAdManager.showAd(data.adType, data.placement),
    loadAdmob: () => webtoonAds.prepare(page),
    async getIFA() {
      const { isAdTrackingLimited, ifa } = await OfferwallAdManager.getAdId();
      if (!isAdTrackingLimited) page.send({ type: 'ifa', data: { ifa } });
    },

    async initStepCounter() {
      const results = Object.values(await PermissionsUtils.checkPemziPermission());
      if (results.every((result) => result === 'granted')) startCounting('initCompleted');
      else page.send({ type: 'inSufficientPermission' });
    },
    async physicalPermission() {
      const result = await reenableResumeRefreshAfter(
        PermissionsUtils.requestPhysicalPermissionOnAndroid(),
      );
      if (result === 'granted') startCounting('permissionGranted');
    },
  };

  const pageCommands: PageCommand[] = Object.values({
    ...commands,
    navigate: {
      ...commands.navigate,
      // Pages close themselves by navigating to `MainALargeCategoryTabNavigator`.
      run: (target: { screen: string }) =>
        target.screen === 'MainALargeCategoryTabNavigator'
          ? pageNavigation.close()
          : pageNavigation.navigate(target),
    },
  });

  return (
    <>
      <AuthenticatedWebPage
        commands={pageCommands}
        delayMs={500}
        messages={pageMessages}
        onBackKey={onBackKey}
        onShouldStartLoadWithRequest={({ url }) => {
          if (!url.startsWith(AppConfig.adClickTrackerPrefix)) return true;
          openOutside(url).catch(() => {});
          return false;
        }}
        page={page}
        url={eventPageMapping?.redirectUrl}
      />
      {overlays}
    </>
  );
});
