import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { toKoreanTime } from '../text/toKoreanTime';

/** For crops planted since this date, each person can harvest with only one account. */
const verificationRequiredSince = toKoreanTime('2023-11-01');

export const getHarvestVerificationParams = (plantedAt?: string): SelfAuthenticationParams => ({
  isLimitedBenefit: true,
  benefitType: 'grovio',
  isNotAbusing: Boolean(plantedAt && toKoreanTime(plantedAt).isBefore(verificationRequiredSince)),
  // Saves the verified identity, because the harvest requires it.
  defaultSuccessHandler: true,
});
