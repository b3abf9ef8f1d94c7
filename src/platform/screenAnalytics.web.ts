import { recordSdkCall } from './browser/recordSdkCall';
import type * as Android from './screenAnalytics';

export const recordScreenView: typeof Android.recordScreenView = async (name) =>
  recordSdkCall('analytics', 'recordScreenView', name);
export const recordAnalyticsEvent: typeof Android.recordAnalyticsEvent = async (name, values) =>
  recordSdkCall('analytics', 'recordAnalyticsEvent', name, values);
export const writeCrashLog: typeof Android.writeCrashLog = (line) =>
  recordSdkCall('crashLog', 'writeCrashLog', line);
