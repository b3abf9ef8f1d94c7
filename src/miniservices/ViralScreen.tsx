/*
 * Hosts the invitation page and keeps it in step with two MobX stores. A chosen free product or a
 * new gift can arrive before the page is ready or while it is open, so each has a sender that is
 * called from two places: a reaction to the store and the `ready` handler. A product stays in its
 * store and is sent again on every `ready`, while a gift is removed once sent.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload } from '../hosts/createInitPayload';
import { resolveServiceUrl } from '../hosts/getServiceStartUrl';
import { extraFieldsOf, type PageShareConfig } from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { GameStore } from '../stores/GameStore';
import { ViralStore } from '../stores/ViralStore';
import { DarkStatusBar } from '../ui/screens/DarkStatusBar';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { DEFAULT_INJECTED_JAVASCRIPT } from '../webview/pageScripts';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'viral',
  link: 'createDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'dynamicLink',
};

/** Invitations, and a store with free products. */
export const ViralScreen = observer(function ViralScreen() {
  const { path } = useRouteParams('ViralScreen');
  const { navigation, page, sharing, messages } = useServiceHost();

  // Stable as long as `page` is the same, so the effect below doesn't subscribe again on every
  // render.
  const sendOption = useCallback(() => {
    const { freeStoreItem: itemInfo, selectedFreeStoreItemOption: selectedOption } = GameStore;
    if (itemInfo) page.send({ type: 'itemOptionSelected', payload: { itemInfo, selectedOption } });
  }, [page]);
  // `reaction` ignores the value present at the start and runs only on changes, which is why
  // `ready` also calls `sendOption`. It returns its disposer, which the effect uses as cleanup.
  useEffect(() => reaction(() => GameStore.freeStoreItem, sendOption), [sendOption]);
  const openGift = useCallback(() => {
    const { giftBox } = ViralStore;
    // `ViralStore` keeps the gift until the page is ready.
    if (!giftBox || !page.isReady) return;
    page.send({ type: 'openGiftBox', payload: giftBox });
    // Cleared right after sending, so a repeated `ready` can't open the gift twice. Clearing
    // triggers the reaction once more, and that run stops at the check for a missing gift.
    ViralStore.setGiftBox(null);
  }, [page]);
  // Covers gifts that arrive while the page is open. Those that arrive earlier are picked up by
  // `ready`.
  useEffect(() => reaction(() => ViralStore.giftBox, openGift), [openGift]);

  const pageMessages: PageMessageHandlers = {
    // `init` goes out first, so the page has its initial data before the link, product and gift
    // that depend on the stores. The last three are sent only if they exist.
    ready() {
      page.send({ type: 'init', payload: createInitPayload() });
      const { dynamicLink } = ViralStore;
      if (dynamicLink) page.send({ type: 'dynamicLink', data: dynamicLink });
      sendOption();
      openGift();
      AppLovinAdManager.initialize(page);
    },
    openShare: ({ payload }) => sharing.share(payload, share),
    freeStoreNavigateToItemDetail: ({ payload }) =>
      navigation.replace('ProductDetailScreen', payload),
    showRewardedAd: messages.showRewardedAd,
  };

  return (
    <>
      <DarkStatusBar color="#1A1A1A" />
      <AuthenticatedWebPage
        url={resolveServiceUrl(AppConfig.viralUrl, path)}
        injectedJavaScript={DEFAULT_INJECTED_JAVASCRIPT}
        messages={pageMessages}
        page={page}
        sessionIn="headers"
        userAgent="viral"
      />
    </>
  );
});
