/*
 * Checks who may open a product and which dialog or screen comes up otherwise. The cases are a
 * guest, a verified adult and a signed-in user without age verification. A replaced `Alert.alert`
 * keeps the last dialog, so that `tap` can press its buttons by their text.
 */
import { Alert, type AlertButton } from 'react-native';
import { UserStore } from '../stores/UserStore';
import { checkNavigateInappropriate } from './checkNavigateInappropriate';

const navigation = { navigate: jest.fn(), push: jest.fn(), pop: jest.fn() };
const ageLimited = { isAgeLimited: true };
let shownAlert: { title: string; buttons: AlertButton[] } | undefined;

beforeEach(() => {
  shownAlert = undefined;
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = []) => {
    shownAlert = { title, buttons };
  });
  // The store is shared by the tests, and one of them turns safe search off, so it is switched
  // back on before each.
  UserStore.setIsSafeSearchOff(false);
});

/**
 * Changes just these two fields and keeps the rest of the user's data.
 */
const setUser = (user: { needsLogin: boolean; isAdultAuthenticated: boolean }) =>
  UserStore.setUserInfo({ ...UserStore.userInfo, ...user });
/**
 * Does nothing if there is no dialog or no such button; the expectation after the tap has to
 * notice that.
 */
const tap = (text: string) =>
  shownAlert?.buttons.find((button) => button.text === text)?.onPress?.();

test('lets a guest open a product without an age limit', () => {
  setUser({ needsLogin: true, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, {})).toBe(true);
  expect(shownAlert).toBeUndefined();
});

test('lets an adult turn safe search off and then open the product', () => {
  setUser({ needsLogin: false, isAdultAuthenticated: true });
  // The call returns `false` at once, without waiting for the answer. After the tap on "확인", a
  // second call returns `true`.
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  expect(shownAlert?.title).toBe('세이프서치 해제');
  tap('확인');
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(true);
});

test('asks a guest to sign in before opening an age-limited product', () => {
  setUser({ needsLogin: true, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  tap('확인');
  expect(navigation.navigate).toHaveBeenCalledWith('MainBMyInfoScreen');
});

test('closes the age verification after it has succeeded', () => {
  setUser({ needsLogin: false, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  // The dialog offers nothing but the confirmation.
  expect(shownAlert?.buttons).toHaveLength(1);
  tap('확인');
  const [route, params] = navigation.push.mock.calls[0];
  expect(route).toBe('SelfAuthenticationScreen');
  // Plays the part of the verification screen, which gets this callback as a route parameter. The
  // screen must be closed exactly once.
  params.onSuccess();
  expect(navigation.pop).toHaveBeenCalledTimes(1);
});
