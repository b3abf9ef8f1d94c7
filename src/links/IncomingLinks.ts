import { useEffect } from 'react';
import { FloatingModule } from '../stores/FloatingModule';
import { openLinksWith, receiveLink, stopOpeningLinks } from './arrivingLinks';
import { installTracking } from './installTracking';
import { takeLaunchLink } from './launchLink';
import { routeDynamicLink } from './routeDynamicLink';
import { useAppsFlyerDeepLink } from './useAppsFlyerDeepLink';

/** While the shop is open, every link that reaches the application opens what it leads to. */
export function IncomingLinks() {
  useEffect(() => {
    const hasLink = openLinksWith(routeDynamicLink);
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
