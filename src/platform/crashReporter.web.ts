import type * as Android from './crashReporter';
import { keepInJournal } from './journal';

export const reportFailure: typeof Android.reportFailure = (error, extras = {}) =>
  keepInJournal('crashReporter', 'reportFailure', String(error), Object.keys(extras));
