import { login } from '@react-native-kakao/user';
import { signInWithKakao } from './kakao';

jest.mock('@react-native-kakao/core', () => ({ initializeKakaoSDK: async () => {} }));
jest.mock('@react-native-kakao/user', () => ({ login: jest.fn() }));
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
