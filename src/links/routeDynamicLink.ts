import { BackendApis } from '../net/BackendApis';
import type { LinkParams } from '../net/records/LinkParams';
import { isSuccess } from '../net/unwrap';
import { UserStore } from '../stores/UserStore';
import { decodeLink, hasLinkTarget } from './decodeLink';
import { isPaying } from './isPaying';
import { LinkError } from './LinkError';
import { type LinkQuery, skipReport } from './linkActions';
import { createNavigationGuard, resolveLink, withNavigationGuard } from './linkRequests';
import { linkRoutes } from './linkRoutes';

async function findLinkRoute(link: LinkQuery) {
  const { shareType = '' } = link;
  const isOfFarm = shareType.includes('Grovio');
  const answer =
    isOfFarm && (await withNavigationGuard(BackendApis.getGrovioCommonShareTypeList()));
  const farmShareTypes = (answer ? answer.data?.shareTypeList : undefined) ?? [];
  const found = linkRoutes.find(
    (kind) =>
      (kind.shareType ?? shareType) === shareType &&
      shareType.includes(kind.part ?? '') &&
      (kind.content ?? link.content) === link.content &&
      (kind.screen ?? link.screen) === link.screen &&
      (kind.pageName ?? link.pageName) === link.pageName &&
      (kind.fits?.(link, farmShareTypes) ?? true),
  );
  // The farm may know what the shop doesn't.
  if (!found && isOfFarm && !(answer && isSuccess(answer))) throw new LinkError('unanswered');
  return found;
}

/**
 * Opens what a link leads to, wherever it comes from, and reports it. What no table knows opens nothing. Fails with a
 * `LinkError` if the link has to be tried again, or can't be opened any more.
 */
export async function routeDynamicLink(received: string): Promise<void> {
  const mayOpen = createNavigationGuard();
  const read = decodeLink(await resolveLink(received));
  if (!read) throw new LinkError('unknown');
  const link = read.pairs as LinkQuery;
  if (isPaying() && !hasLinkTarget(link)) return;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...UserStore.userInfo.initialDynamicLinkParams, ...read.pairs },
  });

  let isReported = false;
  const report = () => {
    if (!isReported) UserStore.uploadUserLinkUsage(read.text, link as LinkParams, 'received');
    isReported = true;
  };
  try {
    await mayOpen();
    const { open, guest = open } = (await findLinkRoute(link)) ?? {};
    const follow = UserStore.userInfo.needsLogin ? guest : open;
    if ((await follow?.(link, report)) === skipReport) return;
  } catch (error) {
    if (!(error instanceof LinkError && error.reason === 'left')) throw error;
  }
  report();
}
