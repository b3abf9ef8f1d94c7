import { browserStorage } from './browser/browserStorage';
import type * as Android from './storage';

export const readStored: typeof Android.readStored = async (key) => {
  try {
    return browserStorage.getItem(key);
  } catch {
    return null;
  }
};
export const writeStored: typeof Android.writeStored = async (key, text) =>
  browserStorage.setItem(key, text);
export const removeStored: typeof Android.removeStored = async (key) =>
  browserStorage.removeItem(key);
export const storedKeys: typeof Android.storedKeys = async () => browserStorage.keys();
