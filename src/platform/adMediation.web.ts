import type * as Android from './adMediation';
import { keepInJournal } from './journal';

export const startAdMediation: typeof Android.startAdMediation = async (_sdkKey, userId) =>
  keepInJournal('adMediation', 'startAdMediation', userId);
