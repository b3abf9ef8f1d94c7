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
  expect(await readStored(deviceKeys.authToken)).toBe('newer');
  expect(await AsyncStorage.getItem(deviceKeys.authToken)).toBeNull();
  expect(await readStored(deviceKeys.authToken)).toBe('newer');
});

test('a phone whose protected store refuses to write keeps the session all the same', async () => {
  await writeStored(deviceKeys.authToken, 'former');
  const write = jest.spyOn(SecureStore, 'setItemAsync').mockRejectedValue(new Error('refused'));
  await AsyncStorage.setItem(deviceKeys.authToken, 'earlier');
  expect(await readStored(deviceKeys.authToken)).toBe('earlier');
  await writeStored(deviceKeys.authToken, 'newest');
  expect(await readStored(deviceKeys.authToken)).toBe('newest');
  write.mockRestore();

  await writeStored(deviceKeys.authToken, 'next');
  expect(await readStored(deviceKeys.authToken)).toBe('next');
  await removeStored(deviceKeys.authToken);
  expect(await readStored(deviceKeys.authToken)).toBeNull();
});
