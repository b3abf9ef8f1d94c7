/** Maps "USERID_TESTNAME" to the user's group in the A/B test. */
export const forcedTestGroups: Record<string, string> = {};
/** For tests that use `legacyAB`. */
export const legacyForcedTestGroups: Record<string, string> = {};
