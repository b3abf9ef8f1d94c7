import { mainStack } from '../navigation/mainStack';
import { LokriStore } from '../stores/LokriStore';
import { NubeloStore } from '../stores/NubeloStore';
import { ViralStore } from '../stores/ViralStore';
import type { LinkQuery } from './linkActions';
import { openLinkedScreen } from './openLinkedScreen';

/** Where invitations lead. The pages learn the invitation from the store, when they are ready. */
const storesByScreen = {
  ViralScreen: ViralStore,
  LokriScreen: LokriStore,
  NubeloScreen: NubeloStore,
};

/** Brings an invited member to the page of a service that the invitation names. */
export function guideInvitedUser(screen: keyof typeof storesByScreen, link: LinkQuery) {
  storesByScreen[screen].setDynamicLink(link);
  if (!link.path) return;
  if (screen !== 'ViralScreen') mainStack.clear();
  openLinkedScreen(screen, { path: link.path });
}
