import type * as Android from './adMediation';
import { keepInJournal } from './browser/journal';

export const startAdMediation: typeof Android.startAdMediation = async (_sdkKey, userId) =>
  keepInJournal('adMediation', 'startAdMediation', userId);
