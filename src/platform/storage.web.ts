import type * as Android from './storage';

export const readStored: typeof Android.readStored = async (key) => localStorage.getItem(key);
export const writeStored: typeof Android.writeStored = async (key, text) =>
  localStorage.setItem(key, text);
export const removeStored: typeof Android.removeStored = async (key) =>
  localStorage.removeItem(key);
