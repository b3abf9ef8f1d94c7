/*
 * Tests how a guest signs in or signs up by phone and by Kakao, using the app's sign-in screens
 * and a test backend. The tests open the app as a guest with one wished product, work through the
 * screens with small helpers, and then check the session, the wish list or the open screens. Rules
 * added to the backend drop, hold or replace its responses. Dialogs are collected in a shared list
 * that `confirm` empties, and the clocks of app and backend are moved together to let codes
 * expire.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Alert, type AlertButton } from 'react-native';
import { products } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import * as kakao from '../platform/kakao';
import { readStored, writeStored } from '../platform/storage';
import { AUTH_TOKEN_KEY, AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { LoginDetailInfoInputScreen } from './LoginDetailInfoInputScreen';
import { LoginPhoneAndAuthScreen } from './LoginPhoneAndAuthScreen';
import { LoginScreen } from './LoginScreen';
import { SignUpNudgeBottomSheet } from './SignUpNudgeBottomSheet';

const backend = testBackend();
beforeAll(setUpRequestSession);

const member = { phoneNumber: '01011112222', birthday: '19870123', name: '김주미' };
const newNumber = '01098765432';
/**
 * The guest wishes for this product, so it must turn up in the member's list after the sign-in.
 */
const wished = products[0]!._id;

const dialogs: { text: string; buttons: AlertButton[] }[] = [];
// Keeps the button handlers, so that `confirm` can run them as if the user had pressed a button.
jest.spyOn(Alert, 'alert').mockImplementation((title, message, buttons = []) => {
  dialogs.push({ text: `${title} ${message}`, buttons });
});
async function confirm(text: string) {
  // Joins the texts of all collected dialogs, so the expected one may be at any position.
  await waitFor(() => expect(dialogs.map((each) => each.text).join()).toContain(text));
  // Empties the list but answers only the first dialog, so tests must confirm dialogs one at a
  // time. An old text can't satisfy the next call.
  const [dialog] = dialogs.splice(0);
  dialog!.buttons[0]!.onPress?.();
}

async function press(text: string | RegExp) {
  const buttons = await screen.findAllByText(text);
  // Takes the last match, because screens further down in the stack stay mounted and may contain
  // the same text.
  fireEvent.press(buttons.at(-1)!);
}
const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
const addRule = (response: object) => backend.callLocalApi('rules', response);
const clearRules = () => backend.call('DELETE', '/__local/rules');
const fetchRequests = async (path: string): Promise<unknown[]> =>
  backend.callLocalApi(`requests?path=${path}`);

async function codeFor(phoneNumber: string): Promise<string> {
  const messages: { to: string; code: string }[] = await backend.callLocalApi('outbox');
  // Takes the latest message, because a number can receive more than one code.
  return messages.findLast(({ to }) => to === phoneNumber)!.code;
}
async function typeNumber(phoneNumber: string) {
  await type('휴대폰 번호', phoneNumber);
  await press('인증번호 받기');
  // Callers read the code from the outbox right after this, so the helper first waits until the
  // app asks for the code.
  await screen.findByLabelText('인증 번호');
}
async function typeCode(code: string) {
  await type('인증 번호', code);
  await press(/^인증하기/);
}
async function typeForm() {
  await type('사용자 이름', '새 회원');
  await type('생년월일', '19990101');
  await press('여');
  await press('전체 동의하기');
}
/**
 * An existing member has to confirm the birth date after the code. Typing the complete date
 * submits it, so no button is pressed at the end.
 */
async function signInAsMember() {
  await typeNumber(member.phoneNumber);
  await typeCode(await codeFor(member.phoneNumber));
  await confirm('본인확인을 위해 생년월일을 입력해주세요.');
  await type('생년월일 확인', member.birthday);
}

/**
 * Reads the token at the time of the call, so the query runs as whoever is signed in at that
 * moment.
 */
const graphql = async (query: string) =>
  (await backend.call('POST', '/bff/graphql', { query }, AuthStore.token)).data;
/**
 * Asks the backend instead of the stores, so the result shows which account the current token
 * really belongs to.
 */
async function fetchSignedInUser() {
  const { me } = await graphql('{ me { name wishProductList { edges { node { _id } } } } }');
  const { edges }: { edges: { node: { _id: string } }[] } = me.wishProductList;
  return { name: me.name, wishes: edges.map(({ node }) => node._id) };
}

const byPhone = '휴대폰 번호로 계속하기';
const byKakao = '카카오로 3초만에 시작하기';
const Tabs = createBottomTabNavigator();
const EmptyScreen = () => null;

/**
 * Binds the sheet's props in advance, because the navigator renders the page with its own props
 * only. The page holds the visibility, so the sheet can close itself.
 */
const createSheetScreen = (props: object) =>
  function Page() {
    const [visible, setVisible] = useState(true);
    return <SignUpNudgeBottomSheet {...props} setShowModal={setVisible} visible={visible} />;
  };
const coupon = { type: 'NonSignUpUserCoupon', productId: wished };

/** Creates a guest with one product in the wish list, and opens the app. */
async function openAsGuest(startScreen: keyof typeof startScreens = 'the my-info tab') {
  // Drops dialogs left over from an earlier test, which `confirm` could otherwise mistake for new
  // ones.
  dialogs.length = 0;
  const response = await BackendApis.registerUserWithoutLogin({}, 'android');
  // Must come before the mutation below, which sends this token to add the product to the guest's
  // list.
  AuthStore.setToken(response!.data!.token);
  // `expectSameGuest` compares the stored token with the one in memory, so both start out as the
  // guest's.
  await writeStored(AUTH_TOKEN_KEY, AuthStore.token);
  await UserStore.loadUserInfo();
  await graphql(`mutation { createWishProduct(input: { productId: "${wished}" }) { __typename } }`);
  const { Home = EmptyScreen, Product = EmptyScreen, opened } = startScreens[startScreen];
  // The product page isn't a tab but a screen above the tabs, so the home tab is opened beneath
  // it.
  const Shop = () => (
    <Tabs.Navigator
      initialRouteName={opened === 'ProductDetailScreen' ? home : opened}
      screenOptions={{ headerShown: false }}
    >
      <Tabs.Screen component={Home} name="MainALargeCategoryTabNavigator" />
      <Tabs.Screen component={LoginScreen} name="MainBMyInfoScreen" />
    </Tabs.Navigator>
  );
  await openScreen(
    {
      MainBottomTabNavigator: Shop,
      ProductDetailScreen: Product,
      LoginPhoneAndAuthScreen,
      LoginDetailInfoInputScreen,
    },
    opened === 'ProductDetailScreen' ? opened : undefined,
    { itemId: wished },
  );
}
const home = 'MainALargeCategoryTabNavigator';
const startScreens = {
  'the my-info tab': { opened: 'MainBMyInfoScreen', Home: undefined, Product: undefined },
  'the sign-up sheet': { opened: home, Home: createSheetScreen(coupon), Product: undefined },
  'a product page': {
    opened: 'ProductDetailScreen',
    Home: undefined,
    Product: createSheetScreen({ ...coupon, clickRoute: 'PdpNudge' }),
  },
};
/**
 * The screen on which each sign-in must end. From the my-info tab, a sign-in by phone leads to the
 * home tab, while Kakao stays on the tab. The other two starting points lead back to where the
 * user was.
 */
const targetScreens = {
  'the my-info tab': { phone: home, Kakao: 'MainBMyInfoScreen' },
  'the sign-up sheet': { phone: home, Kakao: home },
  'a product page': { phone: 'ProductDetailScreen', Kakao: 'ProductDetailScreen' },
};

/**
 * Each entry signs in one kind of user. `requests` holds the exact number of calls per path, so a
 * repeated or missing request fails the test.
 */
const signInMethods = {
  'new member by phone': {
    name: '새 회원',
    requests: { '/users/verification-numbers': 1, '/users/login': 1, '/users/login/app': 1 },
    async signIn() {
      await press(byPhone);
      await typeNumber(newNumber);
      await typeCode(await codeFor(newNumber));
      await typeForm();
      await press('회원가입 완료하기');
    },
  },
  'existing member by phone': {
    name: member.name,
    // The app sends the code first. It sends the birth date in a second request.
    requests: { '/users/verification-numbers': 1, '/users/login': 2 },
    async signIn() {
      await press(byPhone);
      await signInAsMember();
    },
  },
  'new member by Kakao': {
    name: '최하늘',
    requests: { '/users/login/app/kakao/v2': 1 },
    async signIn() {
      // Replaces the native sign-in. The token decides which Kakao account the test backend
      // answers for.
      jest.spyOn(kakao, 'signInWithKakao').mockResolvedValue({ accessToken: 'kakao-new' });
      await press(byKakao);
    },
  },
  'existing member by Kakao': {
    name: '이보람',
    requests: { '/users/login/app/kakao/v2': 1 },
    async signIn() {
      jest.spyOn(kakao, 'signInWithKakao').mockResolvedValue({ accessToken: 'kakao-member' });
      await press(byKakao);
    },
  },
};

// Combines every method with every start screen: four methods and three screens give twelve tests.
for (const [methodName, { name, requests, signIn }] of Object.entries(signInMethods))
  test.each(Object.keys(startScreens) as (keyof typeof startScreens)[])(
    `a guest who signs in on %s keeps the wish list (${methodName})`,
    async (startScreen) => {
      await openAsGuest(startScreen);
      const guestSession = AuthStore.token;
      await signIn();
      await waitFor(() => expect(UserStore.userInfo.needsLogin).toBe(false));
      await waitForScreen(
        targetScreens[startScreen][methodName.endsWith('phone') ? 'phone' : 'Kakao'],
      );
      // The path is part of the compared value, so a failure names the request whose count is
      // wrong.
      for (const [path, count] of Object.entries(requests))
        expect([path, (await fetchRequests(path)).length]).toEqual([path, count]);
      // A new member keeps the guest's token, whereas an existing member continues with a
      // different one.
      expect(AuthStore.token === guestSession).toBe(methodName.startsWith('new'));
      // Repeated until it passes, because the sign-in waits only briefly for the wish list to be
      // moved and may navigate before that.
      await waitFor(async () =>
        expect(await fetchSignedInUser()).toEqual({ name, wishes: [wished] }),
      );
      expect(await readStored(AUTH_TOKEN_KEY)).toBe(AuthStore.token);
    },
  );

/**
 * Checks that a failed sign-in has changed nothing: the user still needs a login, both copies of
 * the token are the guest's, and the wish list is intact. The empty name shows that the backend
 * still sees a guest.
 */
async function expectSameGuest(session: string) {
  expect(UserStore.userInfo.needsLogin).toBe(true);
  expect([AuthStore.token, await readStored(AUTH_TOKEN_KEY)]).toEqual([session, session]);
  expect(await fetchSignedInUser()).toEqual({ name: '', wishes: [wished] });
}
/**
 * Has no `times`, so it stays in force until `clearRules` is called.
 */
const noNetwork = { path: '*', drop: true };
/**
 * Never returns the code it is given: '0000' becomes '1111', and any other code becomes '0000'.
 */
const wrongCode = (code: string) => (code === '0000' ? '1111' : '0000');
const minute = 60_000;
async function advanceClocks(minutes: number) {
  // Calculated before the app's clock is moved, since the minutes would otherwise be added twice.
  // For 3.1 minutes both clocks move by 186,000 ms.
  const now = new Date(Date.now() + minutes * minute).toISOString();
  setDateOffset(minutes * minute);
  await backend.simulate('clock', { now });
}
// The offset would otherwise carry over into the next test.
afterEach(() => setDateOffset(0));

test("failed Kakao sign-ins show an error and keep the guest's session", async () => {
  await openAsGuest();
  const session = AuthStore.token;
  const isMissing = '카카오톡이 설치되어 있는지';
  const signIn = jest.spyOn(kakao, 'signInWithKakao');
  // Columns: Kakao token, text of the dialog, optional rule for the backend. An empty token stands
  // for a rejected native sign-in. The last two tokens work in the tests above, so here only the
  // rule makes the sign-in or the loading of the user fail.
  for (const [accessToken, text, failing] of [
    ['kakao-no-phone', '전화번호 등록이 되어있지 않아서'],
    ['kakao-no-profile', '카카오톡 계정 정보가 없습니다.'],
    ['kakao-other-birthday', '생년월일이 달라요.'],
    ['', isMissing],
    ['kakao-new', isMissing, { path: '/users/login/app/kakao/v2', body: { status: 400 } }],
    ['kakao-member', isMissing, { path: '/legacy/api/v1/users/me', status: 500, body: {} }],
  ] as const) {
    if (accessToken) signIn.mockResolvedValueOnce({ accessToken });
    else signIn.mockRejectedValueOnce({ code: 'Cancelled' });
    // Applies once, so the rule is used up before the next attempt and before the final check.
    if (failing) await addRule({ ...failing, times: 1 });
    await press(byKakao);
    await confirm(text);
  }
  // Runs after all attempts, so a session changed by any one of them and not restored would show
  // up here.
  await expectSameGuest(session);
});

const startByPhone = async () => {
  await openAsGuest();
  await press(byPhone);
};

test('a code is valid only for its number, and must be entered within three minutes', async () => {
  // The wrong codes below make this path answer with errors, which the test has to allow in
  // advance.
  backend.allowErrors('/users/login');
  await startByPhone();
  await typeNumber(newNumber);
  const code = await codeFor(newNumber);
  await typeCode(wrongCode(code));
  await confirm('인증번호가 일치하지 않습니다.');

  await type('휴대폰 번호', member.phoneNumber);
  // A new number discards the time at which a code was sent, so the field for the old number's
  // code must disappear.
  expect(screen.queryByLabelText('인증 번호')).toBeNull();
  await typeNumber(member.phoneNumber);
  // Codes have only four digits, so both numbers can receive the same one by chance. The first
  // code would then be accepted, and the step is skipped.
  if (code !== (await codeFor(member.phoneNumber))) {
    await typeCode(code);
    await confirm('인증번호가 일치하지 않습니다.');
  }

  await screen.findByText(/전송됨 0:\d\d/);
  // 186 seconds are just beyond the 180 seconds for which a code can be entered.
  await advanceClocks(3.1);
  await press('인증시간이 만료되었습니다.');
  await confirm('"재전송" 버튼을 눌러 다시 시도해주세요.');
  await press('재전송');
  // The field is emptied once the new code has been sent. Without this wait, the outbox might
  // still end with the old code.
  await waitFor(() => expect(screen.getByLabelText('인증 번호').props.value).toBe(''));
  await typeCode(await codeFor(member.phoneNumber));
  await confirm('본인확인을 위해 생년월일을 입력해주세요.');

  await type('생년월일 확인', '19870124');
  await screen.findByText(/생년월일이 일치하지 않습니다./);
  // Removes the last digit before the correct date is typed, as a user would when correcting the
  // input.
  await type('생년월일 확인', '1987012');
  await type('생년월일 확인', '19870123');
  await waitForScreen(home);
  expect((await fetchSignedInUser()).name).toBe(member.name);
});

test('refuses a code if the response already contains a session token', async () => {
  await startByPhone();
  const session = AuthStore.token;
  await typeNumber(member.phoneNumber);
  // Creates a real session for the member, which the rule below puts into the response to the
  // code.
  const { token } = (await backend.simulate('user', member)) as { token: string };
  await addRule({ path: '/users/login', body: { status: 200, data: { token } }, times: 1 });
  // Any code will do, because the rule answers in place of the usual check.
  await typeCode('0000');
  await confirm('로그인에 실패했어요.');
  // The token must not become the session before the birth date has been confirmed.
  await expectSameGuest(session);
  // The rule has been used up, so the usual way must still work on the same screen.
  await typeCode(await codeFor(member.phoneNumber));
  await confirm('본인확인을 위해 생년월일을 입력해주세요.');
  await type('생년월일 확인', member.birthday);
  await waitForScreen(home);
  expect((await fetchSignedInUser()).name).toBe(member.name);
});

test('requires a new code after five wrong ones', async () => {
  backend.allowErrors('/users/login');
  await startByPhone();
  await typeNumber(newNumber);
  const code = await codeFor(newNumber);
  // Five wrong codes use up the attempts. After that, even the correct code is refused.
  for (let tries = 0; tries < 5; tries++) {
    await typeCode(wrongCode(code));
    await confirm('인증번호가 일치하지 않습니다.');
  }
  await typeCode(code);
  await confirm('새 인증번호를 받아주세요.');
  // 36 seconds are beyond the resend cooldown of 30 seconds, but well within the 180 seconds of
  // the code, so the expiry plays no part here.
  await advanceClocks(0.6);
  await press('재전송');
  await waitFor(() => expect(screen.getByLabelText('인증 번호').props.value).toBe(''));
  await typeCode(await codeFor(newNumber));
  await screen.findByLabelText('사용자 이름');
});

test('requires another code if the user changes the number while a code is being requested', async () => {
  await startByPhone();
  const path = '/users/verification-numbers';
  // Describes an existing user. Applied to the new number by mistake, it would send a new user the
  // wrong way.
  const existing = { status: 200, data: { existingUser: true, limited: false } };
  await addRule({ path, hold: true, body: existing });
  await type('휴대폰 번호', member.phoneNumber);
  await press('인증번호 받기');
  await backend.waitUntilHeld(path);
  // Changes the number while the response is held, so the response then belongs to a number that
  // is no longer entered.
  await type('휴대폰 번호', newNumber);
  // Lets the held response go.
  await clearRules();
  await backend.waitForRequests(path);
  // Gives the app time to handle the delayed response.
  await UserStore.loadUserInfo();
  // The new number needs a request of its own, because the stale response must not count as a code
  // sent to it.
  await press('인증번호 받기');
  await screen.findByLabelText('인증 번호');
  await typeCode(await codeFor(newNumber));
  await screen.findByLabelText('사용자 이름');
});

test('without a network, each step of the phone sign-in shows an error and can be repeated', async () => {
  await startByPhone();
  const session = AuthStore.token;
  // Each step is tried once with this rule and repeated after `clearRules`, which shows that a
  // lost request doesn't block the screen.
  const lose = () => addRule(noNetwork);
  await lose();
  await type('휴대폰 번호', member.phoneNumber);
  await press('인증번호 받기');
  await confirm('인증번호 발송에 실패했습니다.');
  await clearRules();
  await press('인증번호 받기');
  await screen.findByLabelText('인증 번호');

  await lose();
  await typeCode(await codeFor(member.phoneNumber));
  await confirm('로그인에 실패했어요.');
  await clearRules();
  // The typed code survives the lost request, so pressing the button again is enough.
  await press(/^인증하기/);
  await confirm('본인확인을 위해 생년월일을 입력해주세요.');

  await lose();
  await type('생년월일 확인', member.birthday);
  await confirm('로그인에 실패했어요.');
  await clearRules();
  // The birth date now reaches the backend, but loading the user afterwards fails.
  await addRule({ path: '/legacy/api/v1/users/me', status: 500, body: {}, times: 1 });
  // The field already contains the complete date, so the retry submits it instead of typing it
  // again.
  fireEvent(screen.getByLabelText('생년월일 확인'), 'submitEditing');
  await confirm('로그인에 실패했어요.');

  // The user needs a new code, but doesn't have to type the phone number again.
  await press('인증번호 받기');
  await screen.findByLabelText('인증 번호');
  // Even a failure after the accepted birth date must leave the guest's session in place.
  await expectSameGuest(session);
});

test('keeps the sign-up form after a failure, even if the code has expired', async () => {
  backend.allowErrors('/users/login/app');
  await startByPhone();
  await typeNumber(newNumber);
  await typeCode(await codeFor(newNumber));
  await typeForm();
  await addRule(noNetwork);
  await press('회원가입 완료하기');
  // Without a response the app can't tell whether the account exists, so the text differs from
  // that of a refused sign-up.
  await confirm('로그인이 되었는지 확인하지 못했어요.');
  await clearRules();

  // After 31 minutes the backend no longer accepts the code stored for the form.
  await advanceClocks(31);
  await press('회원가입 완료하기');
  await confirm('휴대폰 번호를 다시 인증해주세요.');
  await typeNumber(newNumber);
  await typeCode(await codeFor(newNumber));
  // The verification was opened on top of the form, so the name typed earlier must still be there.
  expect((await screen.findByLabelText('사용자 이름')).props.value).toBe('새 회원');
  await press('회원가입 완료하기');
  await waitForScreen(home);
  expect((await fetchSignedInUser()).name).toBe('새 회원');
});

test('closes the sign-up form if the user signs in as an existing member instead', async () => {
  backend.allowErrors('/users/login/app');
  await openAsGuest('the sign-up sheet');
  await press(byPhone);
  await typeNumber(newNumber);
  await typeCode(await codeFor(newNumber));
  await typeForm();
  await advanceClocks(31);
  await press('회원가입 완료하기');
  await confirm('휴대폰 번호를 다시 인증해주세요.');
  // Uses a number that already has an account, so the form below the verification is no longer
  // needed.
  await signInAsMember();
  await waitForScreen(home);
  // Both the verification and the form beneath it must be closed, leaving just the tabs.
  expect(getScreenNames()).toEqual(['MainBottomTabNavigator']);
});

test('sends one request for a double tap, and ignores the response once the user has gone back', async () => {
  await startByPhone();
  const pressTwice = async (text: string | RegExp) => {
    // Looks the button up once, so that the second press follows directly, before a response to
    // the first can arrive.
    const button = await screen.findByText(text);
    fireEvent.press(button);
    fireEvent.press(button);
  };
  await type('휴대폰 번호', newNumber);
  await pressTwice('인증번호 받기');
  // The inner wait makes sure that the code has been requested before the outbox is read.
  await type('인증 번호', await screen.findByLabelText('인증 번호').then(() => codeFor(newNumber)));
  await addRule({ path: '/users/login', hold: true, body: { status: 200, data: {} } });
  await pressTwice(/^인증하기/);
  await backend.waitUntilHeld('/users/login');
  // Leaves the screen while the response is held, so that it arrives after the screen is gone.
  navigationRef.goBack();
  await clearRules();
  await backend.waitForRequests('/users/login');
  // Gives the app time to handle the delayed response.
  await UserStore.loadUserInfo();
  // A late response that still navigated would add another screen to this list.
  expect(getScreenNames()).toEqual(['MainBottomTabNavigator']);
  // Two taps on a button must result in one request, both for sending the code and for checking
  // it.
  expect(await fetchRequests('/users/verification-numbers')).toHaveLength(1);
  expect(await fetchRequests('/users/login')).toHaveLength(1);
});
