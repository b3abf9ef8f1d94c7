import { BackendApis } from '../net/BackendApis';
import { runningFarm } from './enterFarm';
import { LinkStop } from './LinkStop';
import { openOverTabs, type Pairs } from './linkActions';
import { answerFor, outcomeOf } from './linkAnswers';

/** `accept` takes the invitation once nothing else can fail, and gives what the game says of it. */
export async function openFarm(params: object, accept?: () => Promise<object>) {
  const farm = await answerFor(runningFarm());
  if (!farm) throw new LinkStop('unanswered');
  openOverTabs('GrovioMain', { ...params, ...(await accept?.()), ...farm });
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

export const openFarmWithFriend = ({ zumivoInvitorId = '' }: Pairs) =>
  openFarm({ zumivoInvitorId }, async () => {
    const answer = await answerFor(BackendApis.inviteGrovioGganbu(zumivoInvitorId));
    return { enteringType: invitationResults[answer?.status ?? 0] ?? 'gganbuEtc' };
  });

export const openFarmWithPuppy = ({ zumivoInvitorId = '', shareType }: Pairs) =>
  openFarm({ zumivoInvitorId, shareType }, async () => {
    const { status, data } = await outcomeOf(BackendApis.inviteGrovioPuppy(zumivoInvitorId));
    return { enteringType: (status === 200 && data?.msg) || 'normal' };
  });

/** A friend who has left the game is called back. */
export const returnToFarm = ({ zumivoInvitorId = '', shareType, targetUserId = '' }: Pairs) =>
  openFarm({ zumivoInvitorId, shareType, targetUserId }, async () => {
    await outcomeOf(BackendApis.inviteLeftGganbu(zumivoInvitorId, targetUserId));
    return {};
  });
