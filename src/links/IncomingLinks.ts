import { useEffect } from 'react';
import { FloatingModule } from '../stores/FloatingModule';
import { installTracking } from './installTracking';
import { takeLaunchLink } from './launchLink';
import { receiveLink, startOpeningLinks, stopOpeningLinks } from './pendingLink';
import { routeDynamicLink } from './routeDynamicLink';
import { useAppsFlyerDeepLink } from './useAppsFlyerDeepLink';

/** Opens the link that launched the app, and later links while this component is mounted. */
export function IncomingLinks() {
  useEffect(() => {
    const hasLink = startOpeningLinks(routeDynamicLink);
    takeLaunchLink().then((link) => {
      if (!hasLink()) receiveLink(link);
    });
    installTracking();

    const stopFloatingButton = FloatingModule.addFloatingButtonClickedListener(receiveLink);
    return () => {
      stopOpeningLinks();
      if (stopFloatingButton) stopFloatingButton();
    };
  }, []);
  useAppsFlyerDeepLink();
  return null;
}
