/** Accounts with a fixed group, whatever the ratios. Maps "USERID_TESTNAME" to the group's letter. */
export const forcedTestGroups: Record<string, string> = {};
/** Like `forcedTestGroups`, for tests that use `legacyAB`. */
export const legacyForcedTestGroups: Record<string, string> = {};
