import { recordSdkCall } from './browser/recordSdkCall';
import type * as Android from './crashReporter';

export const startCrashReporter: typeof Android.startCrashReporter = () =>
  recordSdkCall('crashReporter', 'startCrashReporter');
export const withCrashReporter: typeof Android.withCrashReporter = (Root) => Root;
export const reportFailure: typeof Android.reportFailure = (error, extras = {}) => {
  console.error(error);
  recordSdkCall('crashReporter', 'reportFailure', String(error), Object.keys(extras));
};
export const reportMessage: typeof Android.reportMessage = (text) =>
  recordSdkCall('crashReporter', 'reportMessage', text);
export const leaveBreadcrumb: typeof Android.leaveBreadcrumb = (data) =>
  recordSdkCall('crashReporter', 'leaveBreadcrumb', Object.keys(data));
export const setReportedUser: typeof Android.setReportedUser = (id) =>
  recordSdkCall('crashReporter', 'setReportedUser', id);
