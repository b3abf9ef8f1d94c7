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

test("signs in on Kakao's web page if the user isn't signed in to KakaoTalk", async () => {
  loginMock.mockRejectedValueOnce(failure('NotSupported'));
  loginMock.mockResolvedValueOnce({ accessToken: 'token' } as never);
  expect(await signInWithKakao()).toEqual({ accessToken: 'token' });
  expect(loginMock).toHaveBeenLastCalledWith({ useKakaoAccountLogin: true });
});

test.each(['Cancelled', 'AccessDenied'])(
  "doesn't continue on Kakao's web page after the user has canceled: %s",
  async (code) => {
    loginMock.mockClear().mockRejectedValueOnce(failure(code));
    await expect(signInWithKakao()).rejects.toThrow(code);
    expect(loginMock).toHaveBeenCalledTimes(1);
  },
);

test('if the user returns to the app without a result, the sign-in ends after some seconds', async () => {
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
