import { keepInJournal } from './browser/journal';
import type * as Android from './crashReporter';

export const startCrashReporter: typeof Android.startCrashReporter = () =>
  keepInJournal('crashReporter', 'startCrashReporter');
export const withCrashReporter: typeof Android.withCrashReporter = (Root) => Root;
export const reportFailure: typeof Android.reportFailure = (error, extras = {}) => {
  console.error(error);
  keepInJournal('crashReporter', 'reportFailure', String(error), Object.keys(extras));
};
export const reportMessage: typeof Android.reportMessage = (text) =>
  keepInJournal('crashReporter', 'reportMessage', text);
export const leaveBreadcrumb: typeof Android.leaveBreadcrumb = (data) =>
  keepInJournal('crashReporter', 'leaveBreadcrumb', Object.keys(data));
export const setReportedUser: typeof Android.setReportedUser = (id) =>
  keepInJournal('crashReporter', 'setReportedUser', id);
