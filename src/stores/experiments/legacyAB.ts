import { legacyForcedTestGroups } from './forcedTestGroups';
import { groupOfBucket } from './groupOfBucket';

const modulus = 2 ** 31 - 1;
const ending = (text: string) => Number.parseInt(text.slice(-8), 36);

/**
 * Decides the older tests, and differs from the newer `AB` for the same user: a test stays with the function it began
 * with. The order of the calculation is part of the result.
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
