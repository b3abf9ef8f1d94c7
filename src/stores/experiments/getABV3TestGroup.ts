import { UserStore } from '../UserStore';
import { AB } from './AB';

/**
 * Returns the current user's group in an A/B test. A backend toggle that has a field with the test's name can rename
 * the test and set its ratios.
 */
export function getABV3TestGroup({
  testName,
  defaultABRatio = [100],
}: {
  testName: string;
  defaultABRatio?: number[];
}): string {
  const toggle = UserStore.toggles.find((each) => each[testName]);
  return AB(UserStore.userId, toggle?.testName || testName, toggle?.abRatio || defaultABRatio);
}
