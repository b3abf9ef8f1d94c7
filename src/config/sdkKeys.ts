/** The accounts under which the outside SDKs run. */
export const sdkKeys = {
  crashReporter: process.env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS ?? '',
  push: process.env.EXPO_PUBLIC_PUSH_APPLICATION_ID ?? '',
  adMediation: process.env.EXPO_PUBLIC_AD_MEDIATION_KEY ?? '',
};
