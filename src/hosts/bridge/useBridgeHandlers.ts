import { useMemo } from 'react';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { bridgeMethods } from '../../webview/bridgeMethods';
import type { BridgeHandlers } from '../../webview/createBaseNativeBridge';
import { useCloseOrGoBack } from '../../webview/useCloseOrGoBack';
import { useNavigationUnlessCovered } from '../../webview/useNavigationUnlessCovered';
import { useToggleProductWishBridge } from '../../wishes/useToggleProductWishBridge';
import { useUpdateVisitedProductInfoBridge } from '../../wishes/useUpdateVisitedProductInfoBridge';
import { commonBridgeHandlers } from './commonBridgeHandlers';
import { useWebAnalytics } from './useWebAnalytics';
import { withResponse } from './withResponse';

export function useBridgeHandlers(): BridgeHandlers {
  const navigation = useNavigationUnlessCovered();
  const close = useCloseOrGoBack();
  const analytics = useWebAnalytics();
  const toggleProductWish = useToggleProductWishBridge();
  const updateVisitedProductInfo = useUpdateVisitedProductInfoBridge();

  return useMemo(() => {
    const handlers: BridgeHandlers = {
      ...commonBridgeHandlers,
      getAppInfo: withResponse(() => analytics.core!.getDeviceInfo()),
      getUserInfo: withResponse(async () => {
        const { _id: userId } = UserStore.userInfo;
        if (!userId) throw new Error('User not found');
        const sessionId = await analytics.core?.getSessionId();
        return { token: AuthStore.token, userId, sessionId };
      }),
      logEvent: analytics.logEvent,
      pageView: analytics.logPageView,
      logProductImpression: analytics.logProductImpression,

      router_Back: () => close(),
      router_Pop: ({ count }) => close(count ?? 1),
      /**
       * Opens another screen of the same kind with `push`, because `navigate` could only change the params of the
       * current screen.
       */
      router_Push: ({ screenName, to }) => {
        const { routes, index } = navigation.getState();
        const params = { ...to.params, previous_screen_name: screenName };
        if (routes[index]?.name === to.screenName) navigation.push(to.screenName, params);
        else navigation.navigate(to.screenName, params);
      },
      navigateToWarrantyScreen: ({ isFrom, screenName }) => {
        ItemStore.setPreviousIsFromSettingBlockFlag(true);
        ItemStore.setPreviousIsFrom(isFrom);
        navigation.navigate('CertainItemScreen', { screenName });
      },

      toggleProductWish: withResponse(toggleProductWish, 'something went wrong'),
      updateVisitedProductInfo,
    };
    // Pages receive the names of the handlers in this order.
    return Object.fromEntries(bridgeMethods.map((name) => [name, handlers[name]]));
  }, [navigation, close, analytics, toggleProductWish, updateVisitedProductInfo]);
}
