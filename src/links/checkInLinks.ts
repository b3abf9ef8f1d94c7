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

export async function openCheckInInvitation({ zumivoInvitorId = '', pageName }: LinkQuery) {
  const response = await requireResponse(BackendApis.getCheckInInvitorName(zumivoInvitorId));
  const checkInInvitorName = (response.status === 200 && response.data?.userName) || '';
  const invitation = { zumivoInvitorId, checkInInvitorName };
  const isForPage = pageName === 'WebScreen';
  if (!isForPage && !UserStore.userInfo.needsLogin) return openCheckIn(undefined, invitation);
  if (!checkInInvitorName) throw new LinkError('unknown');
  MainStackStore.setCheckInInvitation(
    isForPage ? { ...invitation, webCheckIn: true, code: 'CheckInInviteFriends' } : invitation,
  );
  MainStackStore.setShowCheckInInvitation(true);
}
