import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { LinkStop } from './LinkStop';
import type { Pairs } from './linkActions';
import { outcomeOf } from './linkAnswers';
import { openLinkedPage } from './openLinkedPage';

export const openCheckIn = (journeyBlock = 'WebScreen_AppPush', inviter: Pairs = {}) =>
  openLinkedPage({
    screen: 'WebScreen',
    eventPageName: 'dailyCheckIn',
    pairs: { journeyBlock, impressionId: ItemStore.impressionId, ...inviter },
  });

/** A friend invites to the daily check-in. A guest learns first what it is, and so does who came by its own page. */
export async function acceptCheckInInvitation({ zumivoInvitorId = '', pageName }: Pairs) {
  const answer = await outcomeOf(BackendApis.getCheckInInvitorName(zumivoInvitorId));
  const checkInInvitorName = (answer.status === 200 && answer.data?.userName) || '';
  const invitation = { zumivoInvitorId, checkInInvitorName };
  const isForPage = pageName === 'WebScreen';
  if (!isForPage && !UserStore.userInfo.needsLogin) return openCheckIn(undefined, invitation);
  // The invitation is a letter of this friend.
  if (!checkInInvitorName) throw new LinkStop('unknown');
  MainStackStore.setCheckInInvitation(
    isForPage ? { ...invitation, webCheckIn: true, code: 'CheckInInviteFriends' } : invitation,
  );
  MainStackStore.setShowCheckInInvitation(true);
}
