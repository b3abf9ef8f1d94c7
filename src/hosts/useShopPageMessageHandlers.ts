import { useMemo } from 'react';
import { useReqLogEvent } from '../analytics/useReqLogEvent';
import { AppConfig } from '../config/AppConfig';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';
import { AuthStore } from '../stores/AuthStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { useCloseOrGoBack } from '../webview/useCloseOrGoBack';
import { useNavigationUnlessCovered } from '../webview/useNavigationUnlessCovered';
import type { WebPage } from '../webview/WebPage';
import { handleShareDynamicLink } from './bridge/handleShareDynamicLink';

/** The page that searches products of other shops. */
const crawlSearch = { url: `${AppConfig.crawlSearchUrl}/search`, isInitiallyLoaded: true };

export function useShopPageMessageHandlers(
  page: WebPage,
  openPreview: (url: string) => void,
  customMessages?: PageMessageHandlers,
): PageMessageHandlers {
  const navigation = useNavigationUnlessCovered();
  const close = useCloseOrGoBack();
  const logEvent = useReqLogEvent();

  return useMemo(
    () => ({
      ready: () =>
        page.send({
          type: 'init',
          payload: {
            token: AuthStore.token,
            userId: UserStore.userInfo._id,
            codePushVersion: AppConfig.codePushVersion,
          },
        }),
      pop: ({ payload }) => close(payload?.count || 1),
      externalBrowser: ({ data }) =>
        data.url && openOutside(data.url).catch(() => alert('유효하지 않은 URL입니다.')),
      openCoupangBottomSheet: ({ url }) => openPreview(url),

      navigateToItemDetail({ payload }) {
        ItemStore.setJourneyBlock(payload.journeyBlock);
        navigation.push('ProductDetailScreen', payload.itemDetailParams);
      },
      navigateToSearch({ payload }) {
        ItemStore.setJourneyBlock(payload.journeyBlock);
        navigation.push('SearchScreen', payload);
      },
      navigateToMainBannerItemDetail: ({ payload }) =>
        navigation.push('BrandDealProductItemListScreen', payload),
      navigateToScreen: ({ payload }) => navigation.navigate(payload.screen, payload.params),
      openCrawlSearch: () => navigation.navigate('WebviewScreen', crawlSearch),
      aiSearch: () =>
        navigation.navigate('WebviewScreen', {
          url: `${AppConfig.shopUrl}/deals/price-lab/home`,
        }),
      visitedItems: () =>
        navigation.navigate('WebviewScreen', {
          url: `${AppConfig.shopUrl}/deals/price-lab/visited-items`,
        }),

      logImpressionItem: ({ payload }) => ItemStore.addImpressionItems(payload),
      reqLogEvent: ({ data }) => logEvent(data),
      shareDynamicLink: ({ payload }) => handleShareDynamicLink(payload),
      ...customMessages,
    }),
    [page, openPreview, customMessages, navigation, close, logEvent],
  );
}
