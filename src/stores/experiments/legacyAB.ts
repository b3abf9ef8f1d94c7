import { legacyForcedTestGroups } from './forcedTestGroups';
import { groupOfBucket } from './groupOfBucket';

const modulus = 2 ** 31 - 1;
const ending = (text: string) => Number.parseInt(text.slice(-8), 36);

/**
 * The groups of older A/B tests. The newer `AB` would put the same users into other groups, so each test stays with the
 * function it began with. Don't reorder the calculation: that would change the rounding, and with it some groups.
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
