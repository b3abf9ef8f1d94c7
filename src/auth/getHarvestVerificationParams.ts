import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { toKoreanTime } from '../text/toKoreanTime';

/** Crops planted since this date can be harvested with only one account per person. */
const verificationRequiredSince = toKoreanTime('2023-11-01');

export const getHarvestVerificationParams = (plantedAt?: string): SelfAuthenticationParams => ({
  isLimitedBenefit: true,
  benefitType: 'grovio',
  isNotAbusing: Boolean(plantedAt && toKoreanTime(plantedAt).isBefore(verificationRequiredSince)),
  // A harvest requires that the verified identity is saved.
  defaultSuccessHandler: true,
});
