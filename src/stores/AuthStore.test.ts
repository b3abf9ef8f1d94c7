/*
 * Tests how the session token moves between memory and device storage, and how a session ends. The
 * tests run the real store against a local test backend, whose rules force certain responses, and
 * mock only the dialogs. A typical test puts a token in memory and in storage, ends the session,
 * and then checks both places.
 */
import * as SecureStore from 'expo-secure-store';
import { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { fetchWrapper } from '../net/fetchWrapper';
import { deviceKeys } from '../platform/deviceKeys';
import { alert } from '../platform/dialogs';
import { readStored, storedKeys, writeStored } from '../platform/storage';
import { AUTH_TOKEN_KEY, AuthStore } from './AuthStore';
import { setUpRequestSession } from './setUpRequestSession';

jest.mock('../platform/dialogs');

const backend = testBackend();
beforeAll(setUpRequestSession);
// The store and the mocked `alert` outlive a single test, so the token and the recorded calls are
// reset here.
beforeEach(() => {
  AuthStore.setToken('');
  jest.mocked(alert).mockClear();
});

test('the token in memory takes precedence over the persisted one', async () => {
  expect(await AuthStore.loadToken()).toBe('');
  await writeStored(AUTH_TOKEN_KEY, 'kept');
  // This call also copies the stored token into memory.
  expect(await AuthStore.loadToken()).toBe('kept');
  AuthStore.setToken('newer');
  expect(await AuthStore.loadToken()).toBe('newer');
});

test('two requests that get a 401 at the same time end the session only once', async () => {
  AuthStore.setToken('expired');
  await writeStored(AUTH_TOKEN_KEY, 'expired');
  await backend.callLocalApi('rules', { path: '/health-check', status: 401 });

  const sendRequest = () => fetchWrapper(`${AppConfig.backendUrl}/health-check`);
  // Both requests start before either response arrives. The first 401 clears the token in memory
  // at once, which tells the second that the session is already over.
  await Promise.all([sendRequest(), sendRequest()]);

  expect(alert).toHaveBeenCalledTimes(1);
  expect(AuthStore.token).toBe('');
  expect(await readStored(AUTH_TOKEN_KEY)).toBeNull();
});

test.each(['logout', 'resign'] as const)(
  "after `AuthStore.%s`, the running app doesn't use the old token again, even if the device can't delete it",
  async (end) => {
    const { token } = await backend.simulate('user');
    AuthStore.setToken(token);
    await writeStored(AUTH_TOKEN_KEY, token);
    // Only the first deletion fails. Later ones work normally again.
    jest.spyOn(SecureStore, 'deleteItemAsync').mockRejectedValueOnce(new Error('refused'));
    const onAfter = jest.fn();
    await AuthStore[end]({ onAfter });
    // `resign` passes `onAfter` to the dialog's button, and nobody presses a button of the mocked
    // `alert`.
    if (end === 'logout') expect(onAfter).toHaveBeenCalled();
    expect(await readStored(AUTH_TOKEN_KEY)).toBe(token);
    // The token is still stored, but it equals the ended one, so `loadToken` ignores it.
    expect(await AuthStore.loadToken()).toBe('');
  },
);

test.each(['logout', 'resign'] as const)(
  '`AuthStore.%s` deletes the persisted token and user id',
  async (end) => {
    const { token, user } = await backend.simulate('user');
    AuthStore.setToken(token);
    await writeStored(AUTH_TOKEN_KEY, token);
    await writeStored(deviceKeys.sessionUserId, user._id);
    await AuthStore[end]({ onAfter: () => {} });
    expect(await storedKeys()).toEqual([]);
  },
);

test('keeps the session if the account could not be deleted', async () => {
  const { token } = await backend.simulate('user');
  AuthStore.setToken(token);
  await writeStored(AUTH_TOKEN_KEY, token);
  await backend.callLocalApi('rules', { method: 'DELETE', path: '/users', drop: true });
  const onAfter = jest.fn();
  await AuthStore.resign({ onAfter });
  // The second argument of `alert` is the message. The title is empty.
  expect(jest.mocked(alert).mock.calls[0]![1]).toContain('탈퇴에 실패했습니다');
  expect(AuthStore.token).toBe(token);
  expect(await readStored(AUTH_TOKEN_KEY)).toBe(token);
});

test('ends the session if the account was deleted but the response was lost', async () => {
  const { token } = await backend.simulate('user');
  AuthStore.setToken(token);
  // The rule applies once, to the deletion. `resign` then loads the user, and status 410 confirms
  // that the account is gone.
  await backend.callLocalApi('rules', { method: 'DELETE', path: '/users', lose: true, times: 1 });
  await AuthStore.resign({ onAfter: jest.fn() });
  expect(jest.mocked(alert).mock.calls[0]![1]).toContain('탈퇴가 완료되었습니다');
  expect(AuthStore.token).toBe('');
});
