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

/** Outdoes what the protected store refuses to forget. An empty text would read as none. */
const tombstone = ' ';

const readOpen = (key: string) => AsyncStorage.getItem(key).catch(() => null);

/** Gives null for a key that nobody has written, and for what the phone refuses to give. */
export async function readStored(key: string): Promise<string | null> {
  const protectedKey = protectedKeys[key];
  if (!protectedKey) return readOpen(key);
  const [open, kept] = await Promise.all([readOpen(key), readProtected(protectedKey)]);
  // Earlier versions know only the open store, and may have been back since: what lies there is always newer. A full phone
  // only seems to protect it, and forgets it with the program. So it stays there until another start finds both.
  if (open !== null) {
    const isProtected = open === kept;
    await (isProtected
      ? AsyncStorage.removeItem(key)
      : SecureStore.setItemAsync(protectedKey, open)
    ).catch(() => {});
  }
  const latest = open ?? kept;
  return latest === tombstone ? null : latest;
}

const succeeds = (change: Promise<unknown>) =>
  change.then(
    () => true,
    () => false,
  );

/** What the protected store refuses stays in the open: nobody is to lose their session by that. What lies there counts. */
export async function writeStored(key: string, text: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  const isProtected =
    protectedKey !== undefined && (await succeeds(SecureStore.setItemAsync(protectedKey, text)));
  if (!isProtected || (await readOpen(key)) !== null) await AsyncStorage.setItem(key, text);
}

export async function removeStored(key: string): Promise<void> {
  const protectedKey = protectedKeys[key];
  const isForgotten =
    protectedKey === undefined || (await succeeds(SecureStore.deleteItemAsync(protectedKey)));
  await (isForgotten ? AsyncStorage.removeItem(key) : AsyncStorage.setItem(key, tombstone));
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
