/**
 * The ad networks' unit ids by placement or ad type. The setting looks like "rewarded=a1b2,keshoBottom=ca-app-pub-1/2".
 */
const units: Record<string, string | undefined> = Object.fromEntries(
  (process.env.EXPO_PUBLIC_AD_UNITS ?? '').split(',').map((pair) => pair.split('=')),
);

export const adUnitId = (name: string): string => units[name] ?? '';
