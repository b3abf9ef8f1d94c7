/** Accounts that are pinned to a group, whatever the ratios: "USERID_TESTNAME" to the group's letter. */
export const forcedTestGroups: Record<string, string> = {};
/** The same for the older tests. */
export const legacyForcedTestGroups: Record<string, string> = {};
