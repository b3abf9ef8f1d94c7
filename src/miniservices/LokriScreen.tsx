/*
 * Hosts the lottery page and decides for each URL the page wants to load whether it stays in the
 * web view. When the page reports `ready`, it gets its init data first and then the dynamic link
 * held in `LokriStore`, if there is one. Sending the link doesn't clear it; the page does that
 * itself with `removeDynamicLink`.
 */
import { observer } from 'mobx-react-lite';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload } from '../hosts/createInitPayload';
import { resolveServiceUrl } from '../hosts/getServiceStartUrl';
import {
  extraFieldsOf,
  type KakaoShareConfig,
  type PageShareConfig,
} from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { openOutside } from '../platform/links';
import { LokriStore } from '../stores/LokriStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { DEFAULT_INJECTED_JAVASCRIPT } from '../webview/pageScripts';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'LokriScreen',
  link: 'createDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'dynamicLink',
};
/**
 * Builds on `share`, so the new `usageKind` has to come after the spread to replace `dynamicLink`.
 */
const kakaoShare: KakaoShareConfig = {
  ...share,
  storageName: 'lokri',
  usageKind: 'kakaoLink',
  isTextLimited: true,
};

/**
 * Matches only at the start: the prefix followed by `/1` is an ad, but a URL that merely contains
 * the prefix further on is not.
 */
const isExternalAdUrl = (url: string) => url.startsWith(AppConfig.lotteryAdPrefix);

/** The lottery. */
export const LokriScreen = observer(function LokriScreen() {
  const { path } = useRouteParams('LokriScreen');
  const { page, sharing, messages } = useServiceHost();

  const pageMessages: PageMessageHandlers = {
    async ready() {
      // Awaited before anything is sent, so `init` already contains the IDs and stays ahead of the
      // dynamic link.
      const ids = await OfferwallAdManager.getAdId();
      page.send({ type: 'init', payload: { ...createInitPayload(), platform: 'android', ...ids } });
      const { dynamicLink } = LokriStore;
      if (dynamicLink) page.send({ type: 'dynamicLink', data: dynamicLink });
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
    <AuthenticatedWebPage
      url={resolveServiceUrl(AppConfig.lokriUrl, path)}
      injectedJavaScript={DEFAULT_INJECTED_JAVASCRIPT}
      messages={pageMessages}
      onShouldStartLoadWithRequest={({ url }) => {
        if (!isExternalAdUrl(url)) return true;
        // The web view needs its answer right away, so the opening isn't awaited. The empty
        // `catch` keeps a failed opening from becoming an unhandled rejection.
        openOutside(url).catch(() => {});
        return false;
      }}
      page={page}
      sessionIn="headers"
    />
  );
});
