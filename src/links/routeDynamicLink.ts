/*
 * Takes a received link from raw text to an opened screen and a usage report. The link is resolved
 * and decoded, its pairs are merged into the user info in `UserStore`, and the first matching
 * entry of `linkRoutes` supplies the action. The action also gets the report function, so it can
 * report before it ends.
 */
import { BackendApis } from '../net/BackendApis';
import type { LinkParams } from '../net/records/LinkParams';
import { isSuccess } from '../net/unwrap';
import { UserStore } from '../stores/UserStore';
import { decodeLink, hasLinkTarget } from './decodeLink';
import { isAtPaymentService } from './isAtPaymentService';
import { LinkError } from './LinkError';
import { type LinkQuery, SKIP_REPORT } from './linkActions';
import { createNavigationGuard, resolveLink, withNavigationGuard } from './linkRequests';
import { linkRoutes } from './linkRoutes';

async function findLinkRoute(link: LinkQuery) {
  const { shareType = '' } = link;
  const isOfFarm = shareType.includes('Grovio');
  const response =
    isOfFarm && (await withNavigationGuard(BackendApis.getGrovioCommonShareTypeList()));
  const farmShareTypes = (response ? response.data?.shareTypeList : undefined) ?? [];
  // A field that a route leaves out falls back to the link's own value and so matches: a route
  // with just `screen` ignores `content` and `pageName`. The first match wins, so the order of
  // `linkRoutes` counts.
  const match = linkRoutes.find(
    (route) =>
      (route.shareType ?? shareType) === shareType &&
      shareType.includes(route.shareTypePart ?? '') &&
      (route.content ?? link.content) === link.content &&
      (route.screen ?? link.screen) === link.screen &&
      (route.pageName ?? link.pageName) === link.pageName &&
      (route.matches?.(link, farmShareTypes) ?? true),
  );
  // The list of the farming game's links failed to load, and this link may be one of them. The user can try again.
  if (!match && isOfFarm && !(response && isSuccess(response))) throw new LinkError('unanswered');
  return match;
}

/** Opens a link's target and reports the link to the backend. */
export async function routeDynamicLink(received: string): Promise<void> {
  const assertCanNavigate = createNavigationGuard();
  const decoded = decodeLink(await resolveLink(received));
  if (!decoded) throw new LinkError('unknown');
  const link = decoded.pairs as LinkQuery;
  // Returns before the store changes, so such a link leaves no params and no report.
  if (isAtPaymentService() && !hasLinkTarget(link)) return;
  UserStore.changeUserInfo({
    initialDynamicLinkParams: { ...UserStore.userInfo.initialDynamicLinkParams, ...decoded.pairs },
  });

  let isReported = false;
  const report = async () => {
    if (isReported) return;
    // Set before the upload is awaited, so a second call meanwhile sends nothing.
    isReported = true;
    await UserStore.uploadUserLinkUsage(decoded.text, link as LinkParams, 'received');
  };
  try {
    await assertCanNavigate();
    const { open, openForGuest = open } = (await findLinkRoute(link)) ?? {};
    const action = UserStore.userInfo.needsLogin ? openForGuest : open;
    if ((await action?.(link, report)) === SKIP_REPORT) return;
  } catch (error) {
    // After 'left', the link is still reported below. Any other error goes to the caller and skips
    // that report.
    if (!(error instanceof LinkError && error.reason === 'left')) throw error;
  }
  report();
}
