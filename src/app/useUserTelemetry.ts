import { useEffect } from 'react';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { useAppAnalytics } from '../analytics/AppAnalyticsProvider';
import { codePushVersion } from '../config/codePushVersion';
import { BackendApis } from '../net/BackendApis';
import { setReportedUser } from '../platform/crashReporter';
import { nativeVersion } from '../platform/device';
import { requestNotificationPermission } from '../platform/notifications';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { UserStore } from '../stores/UserStore';

async function reportNotificationPermission() {
  const enabled = await requestNotificationPermission().catch(() => 'error');
  await BackendApis.saveNotificationPermissionLog({ os: 'android', enabled });
}

/** Use this hook in an `observer`. */
export function useUserTelemetry() {
  const { _id: userId, needsLogin, ...user } = UserStore.userInfo;
  const { userProperties } = UserStore;
  const analyticsCore = useAppAnalytics();
  const settledUserId = AppInitializationStore.isInitialized ? userId : '';
  const isVersionKnown =
    user.codePushVersion === codePushVersion && user.appVersion === nativeVersion();

  useEffect(() => {
    if (!userId) return;
    AppLovinAdManager.initAppLovinMax();
    setReportedUser(userId);
  }, [userId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: has to run when the store replaces `userProperties`
  useEffect(() => {
    if (!userId) return;
    analyticsCore?.setUserProperty({
      userId,
      userProperties: { ...userProperties, isLoggedIn: !needsLogin },
    });
  }, [analyticsCore, userId, userProperties, needsLogin]);

  useEffect(() => {
    if (!settledUserId || isVersionKnown) return;
    BackendApis.postUserAppVersion(nativeVersion(), codePushVersion);
  }, [settledUserId, isVersionKnown]);

  useEffect(() => {
    if (settledUserId) reportNotificationPermission();
  }, [settledUserId]);
}
