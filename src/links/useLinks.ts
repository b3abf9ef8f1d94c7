import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import {
  type AttributionEvent,
  reportOpeningAddress,
  startAttribution,
} from '../platform/attribution';
import { onPushClick, type PushData } from '../platform/push';
import { FloatingModule } from '../stores/FloatingModule';
import { openLinksWith, receiveLink } from './arrivingLinks';
import { getNativeInitialUrl, takeLaunchLink } from './launchLink';
import { readLink } from './readLink';

/** Tells that the notification was pressed, and opens what it leads to. */
function followPush({ url }: PushData) {
  const id = readLink(url)?.pairs.newPushNotificationId;
  if (id) {
    BackendApis.newRecordPushNotificationClick(String(id));
    BackendApis.userPushClickLogging(String(id));
  }
  receiveLink(url);
}

/** The service knows a link of ours under several names. */
const followAttribution = ({ data = {} }: AttributionEvent) =>
  receiveLink(data.link?.startsWith('zumivo://') ? data.link : data.deep_link_value || data.af_dp);

const followDeepLink = (event: AttributionEvent) =>
  event.deepLinkStatus !== 'NOT_FOUND' && followAttribution(event);

/** A link that led to the installation is found at the first launch, and told again at every other one. */
const followInstallation = (event: AttributionEvent) =>
  String(event.data?.is_first_launch) === 'true' && followAttribution(event);

/** While the shop is open, every link that reaches the application is opened with this. */
export function useLinks(open: (link: string, arrivedAt: number) => unknown) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it stays the same for as long as the shop is open
  useEffect(() => {
    const hasOpened = openLinksWith(open);
    takeLaunchLink().then((link) => {
      if (!hasOpened) receiveLink(link);
    });
    getNativeInitialUrl().then((link) => link && reportOpeningAddress(link));

    const stopAttribution = startAttribution(followDeepLink, followInstallation);
    const stopPush = onPushClick(followPush);
    const stopFloatingButton = FloatingModule.addFloatingButtonClickedListener(receiveLink);
    return () => {
      stopAttribution();
      stopPush();
      if (stopFloatingButton) stopFloatingButton();
    };
  }, []);
}
