import { BackendApis } from '../net/BackendApis';
import { fetchFarmStatus } from './enterFarm';
import { LinkError } from './LinkError';
import { type LinkQuery, openOverTabs } from './linkActions';
import { requireResponse, withNavigationGuard } from './linkRequests';

export async function openFarm(params: object, acceptInvitation?: () => Promise<object>) {
  const farm = await withNavigationGuard(fetchFarmStatus());
  if (!farm) throw new LinkError('unanswered');
  openOverTabs('GrovioMain', { ...params, ...(await acceptInvitation?.()), ...farm });
}

export const openFarmFromLink = ({ zumivoInvitorId, shareType }: LinkQuery) =>
  openFarm({ zumivoInvitorId, shareType, isFromGrovioLink: true });

/** Maps the status of the backend's response to the game's `enteringType`. */
const invitationResults: Record<number, string> = {
  200: 'gganbuNormal',
  201: 'gganbuSuccess',
  202: 'gganbuInviteFull',
  203: 'gganbuInvitorFull',
  204: 'gganbuSelfInvite',
  205: 'gganbuAlreadyInvited',
  206: 'gganbuAlreadyInvite',
  207: 'gganbuNoUserData',
  208: 'gganbuNoInvitorData',
};

export const openFarmFromFriendInvitation = ({ zumivoInvitorId = '' }: LinkQuery) =>
  openFarm({ zumivoInvitorId }, async () => {
    const response = await withNavigationGuard(BackendApis.inviteGrovioGganbu(zumivoInvitorId));
    return { enteringType: invitationResults[response?.status ?? 0] ?? 'gganbuEtc' };
  });

export const openFarmFromPuppyInvitation = ({ zumivoInvitorId = '', shareType }: LinkQuery) =>
  openFarm({ zumivoInvitorId, shareType }, async () => {
    const { status, data } = await requireResponse(BackendApis.inviteGrovioPuppy(zumivoInvitorId));
    return { enteringType: (status === 200 && data?.msg) || 'normal' };
  });

export const openFarmFromReturnInvitation = ({
  zumivoInvitorId = '',
  shareType,
  targetUserId = '',
}: LinkQuery) =>
  openFarm({ zumivoInvitorId, shareType, targetUserId }, async () => {
    await requireResponse(BackendApis.inviteLeftGganbu(zumivoInvitorId, targetUserId));
    return {};
  });
