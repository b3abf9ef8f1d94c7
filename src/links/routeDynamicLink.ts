import { BackendApis } from '../net/BackendApis';
import type { LinkParams } from '../net/records/LinkParams';
import { UserStore } from '../stores/UserStore';
import { endOfPurchase } from './endOfPurchase';
import { isPaying } from './isPaying';
import { type Pairs, unreported } from './linkActions';
import { linkKinds } from './linkKinds';
import { leadsIntoShop, readLink } from './readLink';

/** The system and the attribution service may hand over one and the same link, each in its own form. */
const quietMs = 3000;
let acceptedAt = Number.NEGATIVE_INFINITY;

async function kindOf(link: Pairs) {
  const { shareType = '' } = link;
  const answer = shareType.includes('Grovio') && (await BackendApis.getGrovioCommonShareTypeList());
  const farmShareTypes = (answer ? answer.data?.shareTypeList : undefined) ?? [];
  return linkKinds.find(
    (kind) =>
      (kind.shareType ?? shareType) === shareType &&
      shareType.includes(kind.part ?? '') &&
      (kind.content ?? link.content) === link.content &&
      (kind.screen ?? link.screen) === link.screen &&
      (kind.pageName ?? link.pageName) === link.pageName &&
      (kind.fits?.(link, farmShareTypes) ?? true),
  );
}

/** Opens what a link leads to, wherever it comes from, and reports it. What no table knows opens nothing. */
export async function routeDynamicLink(received: string, receivedAt = Date.now()): Promise<void> {
  const read = readLink(received);
  // A clock that was put back must not make later links wait until it has caught up.
  if (!read || Math.abs(receivedAt - acceptedAt) < quietMs) return;
  const link = read.pairs as Pairs;
  if (isPaying() && !leadsIntoShop(link)) return;
  acceptedAt = receivedAt;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...UserStore.userInfo.initialDynamicLinkParams, ...read.pairs },
  });

  await endOfPurchase();
  const report = () => UserStore.uploadUserLinkUsage(read.text, link as LinkParams, 'received');
  if (isPaying()) return report();
  const { open, guest = open } = (await kindOf(link)) ?? {};
  const follow = UserStore.userInfo.needsLogin ? guest : open;
  if ((await follow?.(link, report)) !== unreported) report();
}
