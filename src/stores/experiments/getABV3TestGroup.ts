import { UserStore } from '../UserStore';
import { AB } from './AB';

/** The current user's group in a test whose server switch, named like the test, may rename it and set its ratios. */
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
