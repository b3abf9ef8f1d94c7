import { isProduction } from '../../config/AppConfig';
import { UserStore } from '../UserStore';
import { AB } from './AB';

/**
 * Returns whether the user is in group "b". Without a backend toggle, users are in group "a" if `isProduction` is
 * `true`, and otherwise in group "b".
 */
export function useIsBGroup(testName: string): boolean {
  const toggle = UserStore.toggles.find((each) => each.testName === testName);
  const abRatio = toggle?.abRatio || (isProduction ? [100] : [0, 100]);
  return AB(UserStore.userId, testName, abRatio) === 'b';
}
