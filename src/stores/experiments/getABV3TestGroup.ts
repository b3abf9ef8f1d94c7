import { UserStore } from '../UserStore';
import { AB } from './AB';

/** Returns the user's group in an A/B test. A backend toggle can change the name and the ratios of the test. */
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
