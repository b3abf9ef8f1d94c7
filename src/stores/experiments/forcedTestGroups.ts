/** Fixed groups of accounts, by "USERID_TESTNAME". */
export const forcedTestGroups: Record<string, string> = {};
/** For tests that use `legacyAB`. */
export const legacyForcedTestGroups: Record<string, string> = {};
