import type { FeatureToggle } from '../net/records/FeatureToggle';
import type { UserInfo } from '../net/records/UserInfo';
import { AB } from '../stores/experiments/AB';

export const PMFUtils = {
  /** Returns whether a toggle is on for the user. */
  recommendationGateInfo(
    { _id, isVesmaTeam }: UserInfo,
    toggles: readonly FeatureToggle[],
    toggleName = 'applianceAI1017',
  ): boolean {
    const toggle = toggles.find((each) => each.toggleName === toggleName);
    if (!_id || !toggle?.isActive) return false;
    if (isVesmaTeam) return true;
    const { abRatio, testName } = toggle;
    return Array.isArray(abRatio) && Boolean(testName) && AB(_id, testName, abRatio) === 'b';
  },
};
