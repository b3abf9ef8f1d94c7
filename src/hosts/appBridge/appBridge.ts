import { CommonActions } from '@react-navigation/native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import type { AnalyticsEvent } from '../../analytics/AnalyticsCore';
import { AppConfig } from '../../config/AppConfig';
import { attributionLinkMakers } from '../../links/attributionLinks';
import { DynamicLinkUtils } from '../../links/DynamicLinkUtils';
import { mainStack } from '../../navigation/mainStack';
import { navigationRef } from '../../navigation/navigationRef';
import { ROOT_SCREENS, type RouteName } from '../../navigation/routes';
import { writeClipboard } from '../../platform/clipboard';
import { openOutside } from '../../platform/links';
import { shareText } from '../../platform/shareSheet';
import { haptic } from '../../platform/vibration';
import { AuthStore } from '../../stores/AuthStore';
import { byReference, createStore, extendStore } from '../../stores/createStore';
import { AB } from '../../stores/experiments/AB';
import { UserStore } from '../../stores/UserStore';

type JsonRecord = Record<string, unknown>;

/** State that the app shares with the page of `GrovioMainV2`, the farming game. */
const state = createStore({
  /** Whether the page can receive events. */
  isReadyWebView: byReference(false),
  harvestItemPrice: byReference(0),
  screenRouteParams: byReference<JsonRecord>({}),
  /** Response to the latest claim of a mission reward. */
  missionCompleteData: byReference<JsonRecord | null>(null),
  reqLogEvent: byReference<(event: AnalyticsEvent) => unknown>(() => {}),
  /** Session id of the analytics. */
  sessionId: byReference<string | null>(null),
  /** Data that the farming game adds to purchases. */
  orderPayload: byReference<unknown>(null),
});

interface LinkRequest {
  shareType: string;
  screen?: string;
  zumivoInvitorId: string;
  linkType?: string;
  title?: string;
  desc?: string;
  imageSrc?: string;
  payload?: JsonRecord;
}

async function getDynamicLink(
  {
    shareType,
    screen,
    zumivoInvitorId,
    linkType,
    title = '',
    desc = '',
    imageSrc,
    payload,
  }: LinkRequest,
  { openShareBottomSheet = false, copyToClipboard = false } = {},
): Promise<string> {
  const toggle = UserStore.toggles.find(({ testName }) => testName === 'onelink');
  const group = AB(UserStore.userInfo._id, 'onelink', toggle?.abRatio || [100]);
  const makers = group === 'b' ? attributionLinkMakers : DynamicLinkUtils;
  const link = await makers.createGrovioV2Invitation({
    shareType,
    screen,
    userId: zumivoInvitorId,
    linkType,
    title,
    description: desc,
    imageUrl: imageSrc,
    payload: { ...payload, grovioFlag: 'v2' },
  });
  if (openShareBottomSheet) shareText(`${title}\n${desc}\n\n링크: ${link}`).catch(() => {});
  if (copyToClipboard) writeClipboard(link);
  return link;
}

/** Opens a screen directly on top of the bottom tabs, and closes all other screens. */
function navigateWithReset(name: RouteName, params?: object) {
  const shop = navigationRef
    .getRootState()
    ?.routes.find((route) => route.name === ROOT_SCREENS.MainStackNavigator);
  if (!shop?.state) return;
  const routes = [{ name: 'MainBottomTabNavigator' }, { name, params }];
  navigationRef.dispatch({
    ...CommonActions.reset({ index: 1, routes }),
    target: shop.state.key,
  });
}

/** Values and functions for the game's page, which uses them by name. */
export const appBridge = extendStore(state, {
  getUserInfo: () => ({
    id: UserStore.userInfo._id,
    authToken: AuthStore.token,
    OS: 'android',
    ...UserStore.userInfo,
    codePushVersion: AppConfig.codePushVersion,
  }),

  navigate: (name: RouteName, params?: object) => mainStack.navigate(name, params),
  navigateWithReset,
  goBack: () => {
    if (navigationRef.canGoBack()) navigationRef.goBack();
  },
  openExternalBrowser: (url: string) => {
    openOutside(url).catch(() => {});
  },
  haptic,

  harvest: (price: number) => state.setHarvestItemPrice(price),
  reset: () => state.setHarvestItemPrice(0),
  getDynamicLink,

  isRewardedAdReady: AppLovinAdManager.isRewardedAdReady,
  /** Does nothing, but the page still calls this function. */
  setIsRewardedAdReady: (_isReady: boolean) => {},
  showAd: (adType: string, placement?: string, customData?: unknown) => {
    AppLovinAdManager.showAd(adType, placement, customData);
  },
  getOfferwallAdId: OfferwallAdManager.getAdId,

  /**
   * Resets `isReadyWebView` and `orderPayload`. Call this when the page's screen closes, because the next page may
   * belong to another user.
   */
  appBridgeReset: () => {
    state.setIsReadyWebView(false);
    state.setOrderPayload(null);
  },
});
