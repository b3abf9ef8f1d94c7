import { act, renderHook } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { RelayProvider } from '../net/RelayProvider';
import * as apple from '../platform/appleSignIn';
import * as dialogs from '../platform/dialogs';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { useAppleLogin } from './useAppleLogin';

const mockNavigate = jest.fn();
jest.mock('../navigation/useAppNavigation', () => ({
  useAppNavigation: () => ({ navigate: mockNavigate }),
}));
const signInWithApple = jest.spyOn(apple, 'signInWithApple');
const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});

const backend = testBackend();
beforeAll(setUpRequestSession);
beforeEach(() => jest.clearAllMocks());

const credential = {
  isAuthorized: true,
  identityToken: `x.${btoa('{"sub":"apple-1"}')}.x`,
  givenName: '길동',
};

async function press(appleResult: object | Error, backendResponse: object = { status: 200 }) {
  if (appleResult instanceof Error) signInWithApple.mockRejectedValue(appleResult);
  else signInWithApple.mockResolvedValue(appleResult as never);
  await backend.callLocalApi('rules', {
    path: '/users/login/app/apple',
    body: backendResponse,
    times: 1,
  });
  const { result } = renderHook(() => useAppleLogin({}), { wrapper: RelayProvider });
  await act(() => result.current.onPressAppleLogin());
  expect(result.current.isLoading).toBe(false);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
}

test('a new account continues to the phone verification', async () => {
  await press(credential, { status: 200 });
  expect(mockNavigate).toHaveBeenCalledWith('LoginPhoneAndAuthScreen', {
    loginMethod: 'apple-app',
    userName: '길동',
    origin: 'myInfo',
  });
});

test('signs in an existing member', async () => {
  const { token } = await backend.simulate('user', { userName: '애플 회원' });
  await press(credential, { status: 2001, data: { token } });
  expect(AuthStore.token).toBe(token);
  expect(UserStore.userInfo.userName).toBe('애플 회원');
  expect(mockNavigate).not.toHaveBeenCalled();
});

test.each([
  [
    "shows no alert if the user closes Apple's sheet",
    Object.assign(new Error(), { code: 'ERR_REQUEST_CANCELED' }),
    0,
  ],
  ['shows an alert if Apple reports no authorization', { ...credential, isAuthorized: false }, 1],
  ['shows an alert if the token has no user id', { ...credential, identityToken: 'x.e30.x' }, 1],
])('%s', async (_label, appleResult, messages) => {
  await press(appleResult);
  expect(alert).toHaveBeenCalledTimes(messages);
  expect(mockNavigate).not.toHaveBeenCalled();
});
