import { readFileSync } from 'node:fs';
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';
import { readStored, removeStored, writeStored } from './storage';

/** Mocks Android's protected storage. If the disk is full, changes are lost when the process ends. */
const mockDevice = {
  memory: {} as Record<string, string>,
  disk: {} as Record<string, string>,
  isFull: false,
  save() {
    if (!mockDevice.isFull) mockDevice.disk = { ...mockDevice.memory };
    return !mockDevice.isFull;
  },
};
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockDevice.memory[key] ?? null,
  setItemAsync: async (key: string, text: string) => {
    mockDevice.memory[key] = text;
    mockDevice.save();
  },
  deleteItemAsync: async (key: string) => {
    if (!(key in mockDevice.memory)) return;
    delete mockDevice.memory[key];
    if (!mockDevice.save()) throw new Error('Could not delete the item from SecureStore');
  },
  clear: () => Object.assign(mockDevice, { memory: {}, disk: {}, isFull: false }),
}));
const protectedFile = 'file:///data/com.uvesma.zumivo.android/shared_prefs/SecureStore.xml';
jest.mock('expo-file-system', () => ({
  Paths: { document: 'file:///data/com.uvesma.zumivo.android/files/' },
  File: class {
    uri: string;
    constructor(...path: string[]) {
      this.uri = new URL(path.slice(1).join('/'), path[0]).href;
    }
    get exists() {
      return this.uri === protectedFile && Object.keys(mockDevice.disk).length > 0;
    }
    delete() {
      mockDevice.disk = {};
    }
  },
}));

const startProcess = () => {
  mockDevice.memory = { ...mockDevice.disk };
};
const read = () => readStored(deviceKeys.authToken);
const readOpen = () => AsyncStorage.getItem(deviceKeys.authToken);

test("retries if the token can't be read, and returns null if the retry fails too", async () => {
  await writeStored(deviceKeys.authToken, 'token');
  const get = jest.spyOn(SecureStore, 'getItemAsync');
  get.mockRejectedValueOnce(new Error('busy'));
  expect(await read()).toBe('token');
  get.mockRejectedValue(new Error('the key is gone'));
  expect(await read()).toBeNull();
  get.mockRestore();
});

test('keeps the user signed in after an update from a version that used the unprotected storage', async () => {
  await writeStored(deviceKeys.authToken, 'former');
  // Simulates a sign-in with an earlier version of the app, which uses the unprotected storage.
  await AsyncStorage.setItem(deviceKeys.authToken, 'newer');
  expect(await read()).toBe('newer');
  expect(await readOpen()).toBeNull();
  startProcess();
  expect(await read()).toBe('newer');
});

test('keeps the unprotected token until the protected storage has saved the token', async () => {
  await AsyncStorage.setItem(deviceKeys.authToken, 'token');
  mockDevice.isFull = true;
  for (const _restart of [1, 2, 3]) expect(await read()).toBe('token');
  startProcess();
  expect(await read()).toBe('token');
  mockDevice.isFull = false;
  expect(await read()).toBe('token');
  expect(await readOpen()).toBeNull();
  startProcess();
  expect(await read()).toBe('token');
});

test('keeps a new token after a cold start if the protected storage is full', async () => {
  await writeStored(deviceKeys.authToken, 'guest');
  mockDevice.isFull = true;
  await writeStored(deviceKeys.authToken, 'member');
  startProcess();
  expect(await read()).toBe('member');
});

test('a removed token stays removed after a cold start, even if the disk is full', async () => {
  await writeStored(deviceKeys.authToken, 'token');
  mockDevice.isFull = true;
  await removeStored(deviceKeys.authToken);
  startProcess();
  expect(await read()).toBeNull();
});

test('returns no token if an earlier version has overwritten the token with a space', async () => {
  await writeStored(deviceKeys.authToken, 'token');
  await AsyncStorage.setItem(deviceKeys.authToken, ' ');
  for (const _start of [1, 2]) {
    expect(await read()).toBeNull();
    startProcess();
  }
});

test('expo-secure-store still uses the file name that `deleteProtectedFiles` expects', () => {
  const folder = 'node_modules/expo-secure-store/android/src/main/java/expo/modules/securestore';
  expect(readFileSync(`${folder}/SecureStoreModule.kt`, 'utf8')).toContain(
    'SHARED_PREFERENCES_NAME = "SecureStore"',
  );
});
