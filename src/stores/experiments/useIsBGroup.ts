import { isProduction } from '../../config/AppConfig';
import { UserStore } from '../UserStore';
import { AB } from './AB';

/**
 * Returns whether the current user is in group "b" of an A/B test. Without a backend toggle, the group is "a" in
 * production and "b" in development.
 */
export function useIsBGroup(testName: string): boolean {
  const toggle = UserStore.toggles.find((each) => each.testName === testName);
  const abRatio = toggle?.abRatio || (isProduction ? [100] : [0, 100]);
  return AB(UserStore.userId, testName, abRatio) === 'b';
}
