import { mainStack } from '../navigation/mainStack';
import { unlessLeft } from '../navigation/unlessLeft';
import { BackendApis } from '../net/BackendApis';
import { enterFarm } from './enterFarm';
import type { Pairs } from './linkActions';

export function openFarm(params: object) {
  mainStack.navigate('MainBottomTabNavigator');
  return enterFarm(unlessLeft(mainStack), params);
}

export const openFarmOf = ({ zumivoInvitorId, shareType }: Pairs) =>
  openFarm({ zumivoInvitorId, shareType, isFromGrovioLink: true });

/** What the game says to the one whom a friend has invited, by the status of the invitation. */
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

export async function openFarmWithFriend({ zumivoInvitorId = '' }: Pairs) {
  const answer = await BackendApis.inviteGrovioGganbu(zumivoInvitorId);
  const enteringType = invitationResults[answer?.status ?? 0] ?? 'gganbuEtc';
  await openFarm({ zumivoInvitorId, enteringType });
}

export async function openFarmWithPuppy({ zumivoInvitorId = '', shareType }: Pairs) {
  const answer = await BackendApis.inviteGrovioPuppy(zumivoInvitorId);
  const enteringType = (answer?.status === 200 && answer.data?.msg) || 'normal';
  await openFarm({ zumivoInvitorId, shareType, enteringType });
}

/** A friend who has left the game is called back. */
export async function returnToFarm({ zumivoInvitorId = '', shareType, targetUserId = '' }: Pairs) {
  await BackendApis.inviteLeftGganbu(zumivoInvitorId, targetUserId);
  await openFarm({ zumivoInvitorId, shareType, targetUserId });
}
