import { BackendApis } from '../../net/BackendApis';
import { appendNewItems } from '../appendNewItems';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { showToast } from './toast';
import { userState } from './userState';

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadTeamDealLinkDiscounts(offset: number) {
  const discounts = await recordsIfSameSession(BackendApis.getTeamDealLinkDiscount(offset));
  if (discounts)
    userState.setTeamDealLinkDiscounts(
      offset ? appendNewItems(userState.teamDealLinkDiscounts, discounts) : discounts,
    );
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function loadMyDiscountTeamDeal() {
  const teamDeals = await recordsIfSameSession(BackendApis.getMyDiscountTeamDeals());
  if (teamDeals) userState.setDiscountTeamDeal(teamDeals);
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function joinChallengeTeam(
  challengeTeamShareMasterLink: string,
  isNewUser: boolean,
  remainedPercent: number,
) {
  await BackendApis.joinChallengeTeam(challengeTeamShareMasterLink, isNewUser, remainedPercent);
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const createChallengeTeam = BackendApis.createChallengeTeam;

/** Tells the user that the team of the link is complete or has expired. */
export function showTeamDealFailed() {
  showToast('들어오신 링크의 팀구매는\n성사되었거나 만료되었어요.', 5000);
  BackendApis.recordEventLog('DetailItemScreen', 'failed to participate');
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const linkCopySucceed = () => showToast('클립보드에 링크 복사 성공!', 3000);
