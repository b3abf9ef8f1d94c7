import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { AdEventTarget } from '../../ads/AdEventTarget';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { useAppAnalytics } from '../../analytics/AppAnalyticsProvider';
import { useReqLogEvent } from '../../analytics/useReqLogEvent';
import { AppConfig } from '../../config/AppConfig';
import { isAllowedOrigin } from '../../config/isAllowedOrigin';
import { AppBridgePage, postMessage } from '../../hosts/appBridge/AppBridgePage';
import { appBridge } from '../../hosts/appBridge/appBridge';
import { useWebviewBridge } from '../../hosts/appBridge/useWebviewBridge';
import { useRouteParams } from '../../navigation/useRouteParams';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { useWebPage } from '../../webview/useWebPage';
import { handleScheme } from './handleScheme';
import { useFarmClosedAlert } from './useFarmEntryAlerts';

const farmUrl = AppConfig.grovioV2FrontUrl;

const adEvents: AdEventTarget = {
  send(message) {
    const { type, ...payload } = message as { type: 'notifyAdReward'; placement: string };
    postMessage(type, payload);
  },
};

/** Version 2 of the farming game. Its page calls the app through `appBridge`. */
export const GrovioMainV2 = observer(function GrovioMainV2() {
  const params = useRouteParams('GrovioMain');
  const page = useWebPage();
  const { isReadyWebView, orderPayload } = useWebviewBridge();
  const analytics = useAppAnalytics();
  const logEvent = useReqLogEvent();
  useFarmClosedAlert();
  useEffect(() => {
    AppLovinAdManager.initialize(page);
    return () => appBridge.appBridgeReset();
  }, [page]);
  useEffect(() => AppLovinAdManager.addListener(adEvents), []);
  useEffect(() => {
    analytics?.getSessionId().then(appBridge.setSessionId, () => {});
  }, [analytics]);
  useEffect(() => appBridge.setReqLogEvent(logEvent), [logEvent]);
  useEffect(() => appBridge.setScreenRouteParams(params), [params]);
  useEffect(() => {
    if (!isReadyWebView) return;
    postMessage('requestCPMExposedItems', ItemStore.CPMExposedItemIdList);
    Promise.resolve(AppLovinAdManager.isRewardedAdReady()).then(
      (isReadyAd) => postMessage('appLovinRewardAdReady', { isReadyAd }),
      () => {},
    );
  }, [isReadyWebView]);
  // Purchases that start in the game include `orderPayload`.
  useEffect(() => {
    ItemStore.setItemPayload(orderPayload as never);
    return () => ItemStore.setItemPayload(null);
  }, [orderPayload]);
  return (
    <AppBridgePage
      url={farmUrl}
      allowsInlineMediaPlayback
      headers={isAllowedOrigin(farmUrl) ? { Authorization: AuthStore.token } : undefined}
      onBackKey={() => {
        if (!isReadyWebView || !page.isOurs()) return false;
        postMessage('backPress', true);
        return true;
      }}
      onShouldStartLoadWithRequest={({ url }) => handleScheme(url)}
      originWhitelist={['*']}
      page={page}
    />
  );
});
