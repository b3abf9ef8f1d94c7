import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';

/** The session token lies in the device's protected store, whose keys allow no "@". */
const protectedKeys: Record<string, string> = { [deviceKeys.authToken]: 'zumivo.authToken' };

/** Some phones lose the key to the protected store for good. What nobody can read any more must not stop the start. */
const readProtected = (key: string) =>
  SecureStore.getItemAsync(key)
    .catch(() => SecureStore.getItemAsync(key))
    .catch(() => null);

const readOpen = (key: string) => AsyncStorage.getItem(key).catch(() => null);

/** Gives null for a key that nobody has written, and for what the phone refuses to give. */
export async function readStored(key: string): Promise<string | null> {
  const protectedKey = protectedKeys[key];
  if (!protectedKey) return readOpen(key);
  const kept = await readProtected(protectedKey);
  if (kept !== null) return kept;
  // Earlier versions kept it in the open: take it over once.
  const old = await readOpen(key);
  if (old !== null) {
    await SecureStore.setItemAsync(protectedKey, old)
      .then(() => AsyncStorage.removeItem(key))
      .catch(() => {});
  }
  return old;
}

export async function writeStored(key: string, text: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  await (protectedKey
    ? SecureStore.setItemAsync(protectedKey, text)
    : AsyncStorage.setItem(key, text));
}

export async function removeStored(key: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  if (protectedKey) await SecureStore.deleteItemAsync(protectedKey);
  await AsyncStorage.removeItem(key);
}

/** Every key that holds something. */
export async function storedKeys(): Promise<string[]> {
  const openKeys = await AsyncStorage.getAllKeys();
  const kept = await Promise.all(
    Object.entries(protectedKeys).map(async ([key, protectedKey]) =>
      (await readProtected(protectedKey)) === null ? [] : [key],
    ),
  );
  return [...new Set([...openKeys, ...kept.flat()])];
}
