import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import type { LinkParams } from '../net/records/LinkParams';
import { UserStore } from '../stores/UserStore';
import { isPaying } from './isPaying';
import { LinkStop } from './LinkStop';
import { type Pairs, unreported } from './linkActions';
import { answerFor, longFormOf, watchBuyer } from './linkAnswers';
import { linkKinds } from './linkKinds';
import { leadsIntoShop, readLink } from './readLink';

async function kindOf(link: Pairs) {
  const { shareType = '' } = link;
  const isOfFarm = shareType.includes('Grovio');
  const answer = isOfFarm && (await answerFor(BackendApis.getGrovioCommonShareTypeList()));
  const farmShareTypes = (answer ? answer.data?.shareTypeList : undefined) ?? [];
  const found = linkKinds.find(
    (kind) =>
      (kind.shareType ?? shareType) === shareType &&
      shareType.includes(kind.part ?? '') &&
      (kind.content ?? link.content) === link.content &&
      (kind.screen ?? link.screen) === link.screen &&
      (kind.pageName ?? link.pageName) === link.pageName &&
      (kind.fits?.(link, farmShareTypes) ?? true),
  );
  // The farm may know what the shop doesn't.
  if (!found && isOfFarm && !(answer && isGiven(answer))) throw new LinkStop('unanswered');
  return found;
}

/**
 * Opens what a link leads to, wherever it comes from, and reports it. What no table knows opens nothing. Fails with a
 * `LinkStop` if the link has to be tried again, or can't be opened any more.
 */
export async function routeDynamicLink(received: string): Promise<void> {
  const mayOpen = watchBuyer();
  const read = readLink(await longFormOf(received));
  if (!read) throw new LinkStop('unknown');
  const link = read.pairs as Pairs;
  if (isPaying() && !leadsIntoShop(link)) return;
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
    const { open, guest = open } = (await kindOf(link)) ?? {};
    const follow = UserStore.userInfo.needsLogin ? guest : open;
    if ((await follow?.(link, report)) === unreported) return;
  } catch (error) {
    if (!(error instanceof LinkStop && error.reason === 'left')) throw error;
  }
  report();
}
