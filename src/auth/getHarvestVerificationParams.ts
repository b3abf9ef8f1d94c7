import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { toKoreanTime } from '../text/toKoreanTime';

/** A person with several accounts can harvest crops planted since this date with only one of them. */
const verificationRequiredSince = toKoreanTime('2023-11-01');

export const getHarvestVerificationParams = (plantedAt?: string): SelfAuthenticationParams => ({
  isLimitedBenefit: true,
  benefitType: 'grovio',
  isNotAbusing: Boolean(plantedAt && toKoreanTime(plantedAt).isBefore(verificationRequiredSince)),
  // Saves the verified identity, because the harvest requires it.
  defaultSuccessHandler: true,
});
