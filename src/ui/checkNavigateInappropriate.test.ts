/*
 * Checks who may open an age-limited product and where the others are sent. The function returns
 * whether the product may open now, and otherwise shows an alert. The tests set the user, read the
 * captured alert and press its button.
 */
import { Alert, type AlertButton } from 'react-native';
import { UserStore } from '../stores/UserStore';
import { checkNavigateInappropriate } from './checkNavigateInappropriate';

const navigation = { navigate: jest.fn(), push: jest.fn(), pop: jest.fn() };
const ageLimited = { isAgeLimited: true };
let shown: { title: string; buttons: AlertButton[] } | undefined;

// `UserStore` outlives a single test, so safe search is reset here. Otherwise, the test that turns
// it off would affect later ones.
beforeEach(() => {
  shown = undefined;
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = []) => {
    shown = { title, buttons };
  });
  UserStore.setIsSafeSearchOff(false);
});

/**
 * Replaces only these two fields and keeps the rest of the user.
 */
const become = (user: { needsLogin: boolean; isAdultAuthenticated: boolean }) =>
  UserStore.setUserInfo({ ...UserStore.userInfo, ...user });
/**
 * Does nothing if no alert or no such button exists. The expectation after it then fails.
 */
const press = (text: string) => shown?.buttons.find((button) => button.text === text)?.onPress?.();

test('an ordinary product opens for everybody', () => {
  become({ needsLogin: true, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, {})).toBe(true);
  expect(shown).toBeUndefined();
});

test('an adult turns safe search off and opens the product with the next press', () => {
  become({ needsLogin: false, isAdultAuthenticated: true });
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  expect(shown?.title).toBe('세이프서치 해제');
  press('확인');
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(true);
});

test('a guest is led to the sign-in', () => {
  become({ needsLogin: true, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  press('확인');
  expect(navigation.navigate).toHaveBeenCalledWith('MainBMyInfoScreen');
});

test('a member proves their age and is back at the card', () => {
  become({ needsLogin: false, isAdultAuthenticated: false });
  expect(checkNavigateInappropriate(navigation, ageLimited)).toBe(false);
  expect(shown?.buttons).toHaveLength(1);
  press('확인');
  const [route, params] = navigation.push.mock.calls[0];
  expect(route).toBe('SelfAuthenticationScreen');
  // Plays the part of the authentication screen, which isn't rendered here.
  params.onSuccess();
  expect(navigation.pop).toHaveBeenCalledTimes(1);
});
