/** Overrides the groups of users in A/B tests. The keys have the form "USERID_TESTNAME". */
export const forcedTestGroups: Record<string, string> = {};
/** Overrides the groups of users in A/B tests that use `legacyAB`. */
export const legacyForcedTestGroups: Record<string, string> = {};
