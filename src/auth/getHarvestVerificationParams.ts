import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { toKoreanTime } from '../text/toKoreanTime';

/** Since this date, each person can harvest with only one account. The rule doesn't apply to crops planted earlier. */
const verificationRequiredSince = toKoreanTime('2023-11-01');

/** Returns the params of `SelfAuthenticationScreen` for the harvest of a crop. */
export const getHarvestVerificationParams = (plantedAt?: string): SelfAuthenticationParams => ({
  isLimitedBenefit: true,
  benefitType: 'grovio',
  isNotAbusing: Boolean(plantedAt && toKoreanTime(plantedAt).isBefore(verificationRequiredSince)),
  // Saves the verified identity even if the one-account rule is off, because a harvest requires it.
  defaultSuccessHandler: true,
});
