import { login } from '@react-native-kakao/user';
import { appStateInTest } from './appStateInTest';
import { signInWithKakao } from './kakao';

jest.mock('@react-native-kakao/core', () => ({ initializeKakaoSDK: async () => {} }));
jest.mock('@react-native-kakao/user', () => ({
  isKakaoTalkLoginAvailable: async () => true,
  login: jest.fn(),
}));
const loginMock = jest.mocked(login);
const failure = (code: string) => Object.assign(new Error(code), { code });

test('without an account in KakaoTalk the user signs in on the page of Kakao', async () => {
  loginMock.mockRejectedValueOnce(failure('NotSupported'));
  loginMock.mockResolvedValueOnce({ accessToken: 'token' } as never);
  expect(await signInWithKakao()).toEqual({ accessToken: 'token' });
  expect(loginMock).toHaveBeenLastCalledWith({ useKakaoAccountLogin: true });
});

test.each(['Cancelled', 'AccessDenied'])('who turns back is not asked again: %s', async (code) => {
  loginMock.mockClear().mockRejectedValueOnce(failure(code));
  await expect(signInWithKakao()).rejects.toThrow(code);
  expect(loginMock).toHaveBeenCalledTimes(1);
});

test('who has come back past Kakao’s page is waited for no longer, unless they return there', async () => {
  jest.useFakeTimers();
  const changeAppState = appStateInTest();
  loginMock.mockReturnValueOnce(new Promise(() => {}));
  const onResult = jest.fn();
  signInWithKakao().then(onResult);
  await jest.advanceTimersByTimeAsync(60_000);
  for (const state of ['background', 'active', 'background'] as const) changeAppState(state);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onResult).not.toHaveBeenCalled();
  changeAppState('active');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(onResult.mock.calls).toEqual([[undefined]]);
  jest.useRealTimers();
});
