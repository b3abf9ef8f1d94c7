import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import {
  type AttributionEvent,
  reportOpeningAddress,
  startAttribution,
} from '../platform/attribution';
import { reportFailure } from '../platform/crashReporter';
import { onPushClick, type PushData } from '../platform/push';
import { FloatingModule } from '../stores/FloatingModule';
import { openLinksWith, receiveLink, receiveLinkOfInstallation } from './arrivingLinks';
import { installTracking } from './installTracking';
import { getNativeInitialUrl, takeLaunchLink } from './launchLink';
import { readLink } from './readLink';
import { routeDynamicLink } from './routeDynamicLink';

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
const linkOf = ({ data = {} }: AttributionEvent) =>
  data.link?.startsWith('zumivo://') ? data.link : data.deep_link_value || data.af_dp;

function followDeepLink(event: AttributionEvent) {
  if (event.deepLinkStatus === 'NOT_FOUND') return;
  const receive = event.isDeferred ? receiveLinkOfInstallation : receiveLink;
  receive(linkOf(event));
}

/** A link that led to the installation is found at the first launch, and told again at every other one. */
const followInstallation = (event: AttributionEvent) =>
  String(event.data?.is_first_launch) === 'true' && receiveLinkOfInstallation(linkOf(event));

const open = (link: string, arrivedAt: number) =>
  routeDynamicLink(link, arrivedAt).catch(reportFailure);

/** While the shop is open, every link that reaches the application opens what it leads to. */
export function IncomingLinks() {
  useEffect(() => {
    const hasOpened = openLinksWith(open);
    takeLaunchLink().then((link) => {
      if (!hasOpened) receiveLink(link);
    });
    getNativeInitialUrl().then((link) => link && reportOpeningAddress(link));
    installTracking();

    const stopAttribution = startAttribution(followDeepLink, followInstallation);
    const stopPush = onPushClick(followPush);
    const stopFloatingButton = FloatingModule.addFloatingButtonClickedListener(receiveLink);
    return () => {
      stopAttribution();
      stopPush();
      if (stopFloatingButton) stopFloatingButton();
    };
  }, []);
  return null;
}
