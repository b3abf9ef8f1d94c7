import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import { deviceKeys } from './deviceKeys';
import { readStored, writeStored } from './storage';

test('a token that the phone can no longer read counts as none, but one failure is forgiven', async () => {
  await writeStored(deviceKeys.authToken, 'token');
  const read = jest.spyOn(SecureStore, 'getItemAsync');
  read.mockRejectedValueOnce(new Error('busy'));
  expect(await readStored(deviceKeys.authToken)).toBe('token');
  read.mockRejectedValue(new Error('the key is gone'));
  expect(await readStored(deviceKeys.authToken)).toBeNull();
  read.mockRestore();
});

test('a token that an earlier version kept in the open moves to the protected store', async () => {
  await AsyncStorage.setItem(deviceKeys.authToken, 'token');
  expect(await readStored(deviceKeys.authToken)).toBe('token');
  expect(await AsyncStorage.getItem(deviceKeys.authToken)).toBeNull();
  expect(await readStored(deviceKeys.authToken)).toBe('token');
});
