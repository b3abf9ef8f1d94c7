import type { SelfAuthenticationParams } from '../navigation/SelfAuthenticationParams';
import { toKoreanTime } from '../text/toKoreanTime';

/** Whoever began to farm before the rule was announced may harvest once without it. */
const verificationRequiredSince = toKoreanTime('2023-11-01');

/** How somebody proves who they are for the harvest of a crop that was planted then. */
export const getHarvestVerificationParams = (plantedAt?: string): SelfAuthenticationParams => ({
  isLimitedBenefit: true,
  benefitType: 'grovio',
  isNotAbusing: Boolean(plantedAt && toKoreanTime(plantedAt).isBefore(verificationRequiredSince)),
  // Where the rule doesn't hold yet, the harvest still asks who was verified.
  defaultSuccessHandler: true,
});
