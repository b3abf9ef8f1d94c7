import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';

/** Keys in the protected storage can't contain "@". */
const protectedKeys: Record<string, string> = { [deviceKeys.authToken]: 'zumivo.authToken' };

/** Returns null for an unreadable value. Some phones lose the encryption key of the protected storage permanently. */
const readProtected = (key: string) =>
  SecureStore.getItemAsync(key)
    .catch(() => SecureStore.getItemAsync(key))
    .catch(() => null);

/** Earlier versions of the app stored a space if they couldn't delete a token. */
const tombstone = ' ';

const readOpen = (key: string) => AsyncStorage.getItem(key).catch(() => null);

const probeKey = 'zumivo.probe';

/** Rejects if the disk is full. Only `deleteItemAsync` reports this, so the function writes and deletes a test key. */
async function saveProtected(change: Promise<void>) {
  await change;
  await SecureStore.setItemAsync(probeKey, probeKey);
  await SecureStore.deleteItemAsync(probeKey);
}

/** Deletes the files of the protected storage. Unlike a normal write, this works even if the disk is full. */
async function deleteProtectedFiles() {
  const { File, Paths } = await import('expo-file-system');
  // Android restores the storage from the ".bak" file after a failed write.
  for (const name of ['SecureStore.xml', 'SecureStore.xml.bak']) {
    const file = new File(Paths.document, '../shared_prefs', name);
    if (file.exists) file.delete();
  }
}

/** Returns null for a missing or unreadable value. */
export async function readStored(key: string): Promise<string | null> {
  const protectedKey = protectedKeys[key];
  if (!protectedKey) return readOpen(key);
  const [unprotectedValue, protectedValue] = await Promise.all([
    readOpen(key),
    readProtected(protectedKey),
  ]);
  // Moves the unprotected token into the protected storage. A token that is already there may be outdated.
  if (unprotectedValue !== null)
    await saveProtected(SecureStore.setItemAsync(protectedKey, unprotectedValue))
      .then(() => AsyncStorage.removeItem(key))
      .catch(() => {});
  const value = unprotectedValue ?? protectedValue;
  return value === tombstone ? null : value;
}

/** If the protected storage fails, uses the unprotected storage, so that the user stays signed in. */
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

/** Rejects if the value couldn't be deleted. */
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
