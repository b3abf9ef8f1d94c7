import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';

/** Keys in the device's protected storage, which can't contain "@". Only the session token is stored there. */
const protectedKeys: Record<string, string> = { [deviceKeys.authToken]: 'zumivo.authToken' };

/**
 * Returns null for an unreadable value, so that the app can start. Some phones lose the encryption key of the protected
 * storage permanently.
 */
const readProtected = (key: string) =>
  SecureStore.getItemAsync(key)
    .catch(() => SecureStore.getItemAsync(key))
    .catch(() => null);

/** Earlier versions of the app stored this value in place of a token that they couldn't delete. */
const tombstone = ' ';

const readOpen = (key: string) => AsyncStorage.getItem(key).catch(() => null);

const probeKey = 'zumivo.probe';

/**
 * Waits until a change of the protected storage has reached the disk, and rejects if that fails. `setItemAsync`
 * resolves even if the disk is full. So this function also writes and deletes another key, because the deletion saves
 * the whole storage or rejects.
 */
async function saveProtected(change: Promise<void>) {
  await change;
  await SecureStore.setItemAsync(probeKey, probeKey);
  await SecureStore.deleteItemAsync(probeKey);
}

/** Deletes the whole protected storage, which contains only the token. This works even on a full disk. */
async function deleteProtectedFiles() {
  const { File, Paths } = await import('expo-file-system');
  // Android restores the storage from the ".bak" file after a failed write.
  for (const name of ['SecureStore.xml', 'SecureStore.xml.bak']) {
    const file = new File(Paths.document, '../shared_prefs', name);
    if (file.exists) file.delete();
  }
}

/** Returns null for a key without a value, and for a value that the phone can't read. */
export async function readStored(key: string): Promise<string | null> {
  const protectedKey = protectedKeys[key];
  if (!protectedKey) return readOpen(key);
  const [unprotectedValue, protectedValue] = await Promise.all([
    readOpen(key),
    readProtected(protectedKey),
  ]);
  // A token in the unprotected storage is always the latest one. It was stored by an earlier version of the app, or
  // because the protected storage had failed.
  if (unprotectedValue !== null)
    await saveProtected(SecureStore.setItemAsync(protectedKey, unprotectedValue))
      .then(() => AsyncStorage.removeItem(key))
      .catch(() => {});
  const value = unprotectedValue ?? protectedValue;
  return value === tombstone ? null : value;
}

/** Stores the token in the unprotected storage if the protected storage fails, so that the user stays signed in. */
export async function writeStored(key: string, text: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  const isProtected =
    protectedKey !== undefined &&
    (await saveProtected(SecureStore.setItemAsync(protectedKey, text)).then(
      () => true,
      () => false,
    ));
  if (!isProtected || (await readOpen(key)) !== null) await AsyncStorage.setItem(key, text);
}

/** Rejects if the value may still exist after a restart of the app. */
export async function removeStored(key: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  await Promise.all([
    AsyncStorage.removeItem(key),
    protectedKey &&
      saveProtected(SecureStore.deleteItemAsync(protectedKey)).catch(deleteProtectedFiles),
  ]);
}

export async function storedKeys(): Promise<string[]> {
  const openKeys = await AsyncStorage.getAllKeys();
  const protectedKeysInUse = await Promise.all(
    Object.entries(protectedKeys).map(async ([key, protectedKey]) =>
      (await readProtected(protectedKey)) === null ? [] : [key],
    ),
  );
  return [...new Set([...openKeys, ...protectedKeysInUse.flat()])];
}
