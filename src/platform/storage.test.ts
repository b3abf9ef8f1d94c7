import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';
import { readStored, removeStored, writeStored } from './storage';

test('a token that the phone can no longer read counts as none, but one failure is forgiven', async () => {
  await writeStored(deviceKeys.authToken, 'token');
  const read = jest.spyOn(SecureStore, 'getItemAsync');
  read.mockRejectedValueOnce(new Error('busy'));
  expect(await readStored(deviceKeys.authToken)).toBe('token');
  read.mockRejectedValue(new Error('the key is gone'));
  expect(await readStored(deviceKeys.authToken)).toBeNull();
  read.mockRestore();
});

test('who signs in by an earlier version stays signed in by the next one', async () => {
  await writeStored(deviceKeys.authToken, 'former');
  // Earlier versions know only the open store.
  await AsyncStorage.setItem(deviceKeys.authToken, 'newer');
  for (const _start of [1, 2, 3]) expect(await readStored(deviceKeys.authToken)).toBe('newer');
  expect(await AsyncStorage.getItem(deviceKeys.authToken)).toBeNull();
});

const refused = () => Promise.reject(new Error('refused'));
const forgotten = () => Promise.resolve();
test.each([
  ['refuses to write', refused],
  ['is full, and forgets with the program what it has written', forgotten],
])('whoever changes sides on a phone that %s is who they were last', async (_, write) => {
  await writeStored(deviceKeys.authToken, 'former');
  jest.spyOn(SecureStore, 'setItemAsync').mockImplementation(write);
  jest.spyOn(SecureStore, 'deleteItemAsync').mockImplementation(refused);
  await AsyncStorage.setItem(deviceKeys.authToken, 'earlier version');
  for (const _start of [1, 2])
    expect(await readStored(deviceKeys.authToken)).toBe('earlier version');
  await writeStored(deviceKeys.authToken, 'member');
  expect(await readStored(deviceKeys.authToken)).toBe('member');
  await removeStored(deviceKeys.authToken);
  expect(await readStored(deviceKeys.authToken)).toBeNull();
  await writeStored(deviceKeys.authToken, 'guest');
  expect(await readStored(deviceKeys.authToken)).toBe('guest');
  jest.restoreAllMocks();

  expect(await readStored(deviceKeys.authToken)).toBe('guest');
  await removeStored(deviceKeys.authToken);
  expect(await readStored(deviceKeys.authToken)).toBeNull();
});
