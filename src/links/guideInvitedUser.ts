import { mainStack } from '../navigation/mainStack';
import { LokriStore } from '../stores/LokriStore';
import { NubeloStore } from '../stores/NubeloStore';
import { ViralStore } from '../stores/ViralStore';
import type { LinkQuery } from './linkActions';
import { openLinkedScreen } from './openLinkedScreen';

const storesByScreen = {
  ViralScreen: ViralStore,
  LokriScreen: LokriStore,
  NubeloScreen: NubeloStore,
};

/** Stores an invitation to a service, and opens the service if the link has a `path`. */
export function guideInvitedUser(screen: keyof typeof storesByScreen, link: LinkQuery) {
  storesByScreen[screen].setDynamicLink(link);
  if (!link.path) return;
  if (screen !== 'ViralScreen') mainStack.clear();
  openLinkedScreen(screen, { path: link.path });
}
