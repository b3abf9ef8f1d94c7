import { getAnalytics, logEvent, logScreenView } from '@react-native-firebase/analytics';
import { getCrashlytics, log } from '@react-native-firebase/crashlytics';

/** Tells the analytics SDK which screen is in front. */
export async function recordScreenView(name: string): Promise<void> {
  await logScreenView(getAnalytics(), { screen_name: name, screen_class: name });
}

export async function recordAnalyticsEvent(
  name: string,
  values: Record<string, unknown> = {},
): Promise<void> {
  await logEvent(getAnalytics(), name as string, values);
}

/** Writes a line that comes along with the next crash report. */
export const writeCrashLog = (line: string): void => log(getCrashlytics(), line);
