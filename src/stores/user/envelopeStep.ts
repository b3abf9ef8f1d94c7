import type { EnvelopeMissionInfo } from '../../net/records/UserInfo';
import { shareOf } from '../../text/shareOf';

/** So much has to be collected, in won. */
export const envelopeTarget = 5000;

/** What the next purchase or review adds to the mission, in won: less the nearer the target is. */
export function envelopeStep(mission?: EnvelopeMissionInfo, factor?: number) {
  if (!mission?.accumulatedAmount) return 0;
  const remaining = envelopeTarget - mission.accumulatedAmount;
  const step = remaining < 100 ? 20 : remaining < 500 ? 50 : 100;
  return shareOf(step, factor || 1);
}
