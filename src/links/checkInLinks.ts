import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { LinkError } from './LinkError';
import type { LinkQuery } from './linkActions';
import { requireResponse } from './linkRequests';
import { openLinkedEventPage } from './openLinkedEventPage';

export const openCheckIn = (journeyBlock = 'WebScreen_AppPush', inviter: LinkQuery = {}) =>
  openLinkedEventPage({
    screen: 'WebScreen',
    eventPageName: 'dailyCheckIn',
    pairs: { journeyBlock, impressionId: ItemStore.impressionId, ...inviter },
  });

/**
 * Opens a friend's invitation to the daily check-in. Members go straight to the check-in. Guests see the invitation
 * first, and so does everybody whose link comes from the check-in's web page.
 */
export async function openCheckInInvitation({ zumivoInvitorId = '', pageName }: LinkQuery) {
  const response = await requireResponse(BackendApis.getCheckInInvitorName(zumivoInvitorId));
  const checkInInvitorName = (response.status === 200 && response.data?.userName) || '';
  const invitation = { zumivoInvitorId, checkInInvitorName };
  const isForPage = pageName === 'WebScreen';
  if (!isForPage && !UserStore.userInfo.needsLogin) return openCheckIn(undefined, invitation);
  // The invitation shows the friend's name.
  if (!checkInInvitorName) throw new LinkError('unknown');
  MainStackStore.setCheckInInvitation(
    isForPage ? { ...invitation, webCheckIn: true, code: 'CheckInInviteFriends' } : invitation,
  );
  MainStackStore.setShowCheckInInvitation(true);
}
