/** The version of the script bundle that an over-the-air update replaces. */
export const codePushVersion = '8.6.0';
