import { observer } from 'mobx-react-lite';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { AppConfig } from '../config/AppConfig';
import { aboutVisitor, pathOn } from '../hosts/aboutVisitor';
import { SessionPage } from '../hosts/SessionPage';
import { type KakaoSharing, othersOf, type PageSharing } from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { openOutside } from '../platform/links';
import { LokriStore } from '../stores/LokriStore';
import type { PageMessages } from '../webview/createPageListener';
import { DEFAULT_INJECTED_JAVASCRIPT } from '../webview/pageScripts';

const share: PageSharing = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'LokriScreen',
  link: 'createDynamicLink',
  pairsOf: othersOf,
  usageKind: 'dynamicLink',
};
const kakaoShare: KakaoSharing = {
  ...share,
  keptAs: 'lokri',
  usageKind: 'kakaoLink',
  isTextLimited: true,
};

const leadsOutside = (address: string) => address.startsWith(AppConfig.lotteryAdPrefix);

/** The lottery. */
export const LokriScreen = observer(function LokriScreen() {
  const { path } = useRouteParams('LokriScreen');
  const { page, sharing, messages } = useServiceHost();

  const pageMessages: PageMessages = {
    async ready() {
      const ids = await OfferwallAdManager.getAdId();
      page.tell({ type: 'init', payload: { ...aboutVisitor(), platform: 'android', ...ids } });
      const { dynamicLink } = LokriStore;
      if (dynamicLink) page.tell({ type: 'dynamicLink', data: dynamicLink });
      AppLovinAdManager.initialize(page);
    },
    removeDynamicLink: () => LokriStore.setDynamicLink(''),
    openShare: ({ payload }) => sharing.share(payload, share),
    kakaoShare: ({ payload }) => sharing.kakaoShare(payload, kakaoShare),
    navigate: messages.navigate,
    vibrate: messages.vibrate,
    showRewardedAd: messages.showRewardedAd,
    externalBrowser: messages.externalBrowser,
  };

  return (
    <SessionPage
      address={pathOn(AppConfig.lokriUrl, path)}
      injectedJavaScript={DEFAULT_INJECTED_JAVASCRIPT}
      messages={pageMessages}
      onShouldStartLoadWithRequest={({ url }) => {
        if (!leadsOutside(url)) return true;
        openOutside(url).catch(() => {});
        return false;
      }}
      page={page}
      sessionIn="headers"
    />
  );
});
