/**
 * From a setting such as "rewarded=a1b2,keshoBottom=ca-app-pub-1/2": what the ad networks call the spots of the application.
 */
const units: Record<string, string | undefined> = Object.fromEntries(
  (process.env.EXPO_PUBLIC_AD_UNITS ?? '').split(',').map((pair) => pair.split('=')),
);

export const adUnitId = (name: string): string => units[name] ?? '';
