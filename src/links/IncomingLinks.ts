import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { onPushClick, type PushData } from '../platform/push';
import { FloatingModule } from '../stores/FloatingModule';
import { openLinksWith, receiveLink, stopOpeningLinks } from './arrivingLinks';
import { installTracking } from './installTracking';
import { takeLaunchLink } from './launchLink';
import { readLink } from './readLink';
import { routeDynamicLink } from './routeDynamicLink';
import { useAppsFlyerDeepLink } from './useAppsFlyerDeepLink';

/** Tells that the notification was pressed, and opens what it leads to. */
function followPush({ url }: PushData) {
  const id = readLink(url)?.pairs.newPushNotificationId;
  if (id) {
    BackendApis.newRecordPushNotificationClick(String(id));
    BackendApis.userPushClickLogging(String(id));
  }
  receiveLink(url);
}

/** While the shop is open, every link that reaches the application opens what it leads to. */
export function IncomingLinks() {
  useEffect(() => {
    const hasOpened = openLinksWith(routeDynamicLink);
    takeLaunchLink().then((link) => {
      if (!hasOpened) receiveLink(link);
    });
    installTracking();

    const stopPush = onPushClick(followPush);
    const stopFloatingButton = FloatingModule.addFloatingButtonClickedListener(receiveLink);
    return () => {
      stopOpeningLinks();
      stopPush();
      if (stopFloatingButton) stopFloatingButton();
    };
  }, []);
  useAppsFlyerDeepLink();
  return null;
}
