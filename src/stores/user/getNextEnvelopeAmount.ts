import type { EnvelopeMissionInfo } from '../../net/records/UserInfo';
import { applyRate } from '../../text/applyRate';

/** So much has to be collected, in won. */
export const envelopeTargetAmount = 5000;

/** What the next purchase or review adds to the mission, in won: less the nearer the target is. */
export function getNextEnvelopeAmount(mission?: EnvelopeMissionInfo, factor?: number) {
  if (!mission?.accumulatedAmount) return 0;
  const remaining = envelopeTargetAmount - mission.accumulatedAmount;
  const step = remaining < 100 ? 20 : remaining < 500 ? 50 : 100;
  return applyRate(step, factor || 1);
}
