import { getAnalytics, logEvent, logScreenView } from '@react-native-firebase/analytics';
import { getCrashlytics, log } from '@react-native-firebase/crashlytics';

export async function recordScreenView(name: string): Promise<void> {
  await logScreenView(getAnalytics(), { screen_name: name, screen_class: name });
}

export async function recordAnalyticsEvent(
  name: string,
  values: Record<string, unknown> = {},
): Promise<void> {
  await logEvent(getAnalytics(), name as string, values);
}

/** Adds a line to the next crash report. */
export const writeCrashLog = (line: string): void => log(getCrashlytics(), line);
