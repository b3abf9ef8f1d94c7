import { keepInJournal } from './browser/journal';
import type * as Android from './screenAnalytics';

export const recordScreenView: typeof Android.recordScreenView = async (name) =>
  keepInJournal('analytics', 'recordScreenView', name);
export const recordAnalyticsEvent: typeof Android.recordAnalyticsEvent = async (name, values) =>
  keepInJournal('analytics', 'recordAnalyticsEvent', name, values);
export const writeCrashLog: typeof Android.writeCrashLog = (line) =>
  keepInJournal('crashLog', 'writeCrashLog', line);
