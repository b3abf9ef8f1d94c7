import { login } from '@react-native-kakao/user';
import { appStateInTest } from './appStateInTest';
import { signInWithKakao } from './kakao';

jest.mock('@react-native-kakao/core', () => ({ initializeKakaoSDK: async () => {} }));
jest.mock('@react-native-kakao/user', () => ({
  isKakaoTalkLoginAvailable: async () => true,
  login: jest.fn(),
}));
const ask = jest.mocked(login);
const failure = (code: string) => Object.assign(new Error(code), { code });

test('without an account in KakaoTalk the user signs in on the page of Kakao', async () => {
  ask.mockRejectedValueOnce(failure('NotSupported'));
  ask.mockResolvedValueOnce({ accessToken: 'token' } as never);
  expect(await signInWithKakao()).toEqual({ accessToken: 'token' });
  expect(ask).toHaveBeenLastCalledWith({ useKakaoAccountLogin: true });
});

test.each(['Cancelled', 'AccessDenied'])('who turns back is not asked again: %s', async (code) => {
  ask.mockClear().mockRejectedValueOnce(failure(code));
  await expect(signInWithKakao()).rejects.toThrow(code);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('who has come back past Kakao’s page is waited for no longer, unless they return there', async () => {
  jest.useFakeTimers();
  const turnTo = appStateInTest();
  ask.mockReturnValueOnce(new Promise(() => {}));
  const hear = jest.fn();
  signInWithKakao().then(hear);
  await jest.advanceTimersByTimeAsync(60_000);
  for (const state of ['background', 'active', 'background'] as const) turnTo(state);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(hear).not.toHaveBeenCalled();
  turnTo('active');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(hear.mock.calls).toEqual([[undefined]]);
  jest.useRealTimers();
});
