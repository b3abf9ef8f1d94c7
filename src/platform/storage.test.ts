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
});
