import { legacyForcedTestGroups } from './forcedTestGroups';
import { groupOfBucket } from './groupOfBucket';

const modulus = 2 ** 31 - 1;
const ending = (text: string) => Number.parseInt(text.slice(-8), 36);

/**
 * For A/B tests that began before `experiments/AB` existed. Don't change the calculation: some users would switch
 * groups.
 */
export function AB(
  userId = '',
  testName = 'test0000',
  abRatio: readonly number[] | number = [50],
): string {
  if (!userId) return 'a';
  const forced = legacyForcedTestGroups[`${userId}_${testName}`];
  if (forced) return forced;
  const bucket = (((ending(userId) / modulus) * ending(testName)) % modulus) % 100;
  return groupOfBucket(bucket, typeof abRatio === 'number' ? [abRatio] : abRatio);
}
