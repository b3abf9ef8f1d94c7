import type { EnvelopeMissionInfo } from '../../net/records/UserInfo';
import { applyRate } from '../../text/applyRate';

/** In won. */
export const envelopeTargetAmount = 5000;

/**
 * Returns how much the next purchase or review adds to the mission, in won. The amount gets smaller near
 * `envelopeTargetAmount`.
 */
export function getNextEnvelopeAmount(mission?: EnvelopeMissionInfo, factor?: number) {
  if (!mission?.accumulatedAmount) return 0;
  const remaining = envelopeTargetAmount - mission.accumulatedAmount;
  const step = remaining < 100 ? 20 : remaining < 500 ? 50 : 100;
  return applyRate(step, factor || 1);
}
