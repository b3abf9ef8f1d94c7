import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { forcedTestGroups } from './forcedTestGroups';
import { groupOfBucket } from './groupOfBucket';

/** Cached, because hashing takes milliseconds on a phone. */
const buckets: Record<string, number> = {};

function bucketOf(userId: string, testName: string) {
  const digest = bytesToHex(hmac(sha256, utf8ToBytes(userId), utf8ToBytes(testName)));
  // The hash must be parsed in base 36. Any other base would move users to other test groups.
  return (Number.parseInt(digest.slice(-8), 36) % 10000) / 100;
}

/** Returns the user's group in an A/B test. The group is the same on every device. */
export function AB(userId = '', testName = 'test0000', abRatio: readonly number[] = [50]): string {
  if (!userId) return 'a';
  const key = `${userId}_${testName}`;
  const forced = forcedTestGroups[key];
  if (forced) return forced;
  buckets[key] ??= bucketOf(userId, testName);
  return groupOfBucket(buckets[key], abRatio);
}
