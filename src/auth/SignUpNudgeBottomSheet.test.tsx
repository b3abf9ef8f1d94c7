/*
 * Tests the sign-up sheet on top of a product page, with real stores and navigation and a local
 * test backend. Only the Kakao SDK call is replaced, so each test chooses the account, the delay
 * or the error that it returns. The checks cover the route, the user in `UserStore`, the requests
 * that reached the backend and the background flag.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import * as kakao from '../platform/kakao';
import { autoDismissDialogs } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { enterAsGuestForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { SignUpNudgeBottomSheet } from './SignUpNudgeBottomSheet';

const signInWithKakao = jest.spyOn(kakao, 'signInWithKakao');

const backend = testBackend();

/**
 * Params of the product page. They must still be there after a sign-in that stays on the page.
 */
const linked = { itemId: 'linked', teamDealId: 'team' };

/**
 * Starts every test from a clean backend and a guest. The order matters: the reset must not wipe
 * the guest, and the toggles are loaded for the user who has just entered.
 */
async function open(props: Partial<ComponentProps<typeof SignUpNudgeBottomSheet>>) {
  await backend.callLocalApi('reset', {});
  await enterAsGuestForTest();
  await UserStore.loadToggles();

  // Holds the visibility as a real parent would, so the sheet can close itself. `setShowModal` and
  // `visible` come after the spread and can't be replaced by the props of a test.
  function Page() {
    const [visible, setVisible] = useState(true);
    return <SignUpNudgeBottomSheet {...props} setShowModal={setVisible} visible={visible} />;
  }
  // Screens without a component are mere destinations, so that navigation from the sheet has
  // somewhere to land.
  const screens = {
    MainBottomTabNavigator: null,
    ProductDetailScreen: Page,
    LoginPhoneAndAuthScreen: null,
    LokriScreen: null,
    TreasureHuntWeb: null,
  };
  await openScreen(screens, 'ProductDetailScreen', linked);
}
/**
 * Fires the press without waiting for its effects. The test with the slow sign-in relies on this,
 * because it must act while the sign-in is still pending.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));
const target = () => navigationRef.getCurrentRoute();

const byPhone = '휴대폰 번호로 계속하기';
const byKakao = '카카오로 3초만에 시작하기';

test('passes the current product to the phone sign-in screen', async () => {
  // Fixes the value that the sign-in screen must receive as `isFrom`.
  jest.spyOn(ItemStore, 'previousIsFrom', 'get').mockReturnValue('Home_추천');
  await open({
    type: 'NonSignUpUserCoupon',
    clickRoute: 'PdpNudge',
    enteringComponent: 'Home',
    productId: 'p1',
  });
  press(byPhone);
  await waitFor(() => expect(target()?.name).toBe('LoginPhoneAndAuthScreen'));
  expect(target()?.params).toMatchObject({
    origin: 'ProductDetailScreen',
    productId: 'p1',
    enteringComponent: 'Home',
    isFrom: 'Home_추천',
  });
  // The type, the click route and the entering component are joined into the event location. The
  // order of the two log entries is not checked.
  await waitFor(async () =>
    expect((await backend.waitForRequests('/users/event-log', 2)).map(({ body }) => body)).toEqual(
      expect.arrayContaining([
        {
          eventLocation: 'SignUpNudgeRBSheet_NonSignUpUserCoupon_PdpNudge_Home',
          eventAction: 'open',
        },
        expect.objectContaining({ eventAction: 'PhoneNumberLogIn' }),
      ]),
    ),
  );
});

test('the product page stays open after a Kakao sign-in', async () => {
  // The backend completes the sign-in for this token, as the check of `needsLogin` below shows.
  signInWithKakao.mockResolvedValueOnce({ accessToken: 'kakao-new' });
  await open({ type: 'NonSignUpUserCoupon', clickRoute: 'PdpNudge', productId: 'linked' });
  await act(async () => press(byKakao));
  await waitFor(() => expect(Boolean(screen.queryByText(byKakao))).toBe(false));
  expect(UserStore.userInfo.needsLogin).toBe(false);
  expect(target()).toMatchObject({ name: 'ProductDetailScreen', params: linked });
});

test('opens the treasure hunt only if the guest has signed in', async () => {
  autoDismissDialogs();
  // With this account the sheet closes, but the treasure hunt must neither open nor be switched on
  // in the backend.
  signInWithKakao.mockResolvedValueOnce({ accessToken: 'kakao-no-phone' });
  await open({ type: 'NonSignUpUserTreasureHunt' });
  await act(async () => press(byKakao));
  await waitFor(() => expect(Boolean(screen.queryByText(byKakao))).toBe(false));
  expect(target()?.name).toBe('ProductDetailScreen');
  expect(await backend.callLocalApi('requests?path=/users/treasureHuntOn')).toEqual([]);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
  // Removes the first page, so that the second round starts with a newly mounted sheet.
  screen.unmount();

  signInWithKakao.mockResolvedValueOnce({ accessToken: 'kakao-new' });
  await open({ type: 'NonSignUpUserTreasureHunt' });
  await act(async () => press(byKakao));
  await waitFor(() => expect(target()?.name).toBe('TreasureHuntWeb'));
  // The mark must be in the store as well, not only the page open.
  expect(UserStore.userInfo.permanentMarks).toMatchObject({ treasureHuntOn: true });
});

test.each(['NonSignUpLokri', 'NonSignUpUserTreasureHunt'])(
  'after a slow Kakao sign-in, the sheet "%s" does not interrupt what the user has opened since',
  async (type) => {
    // The empty function is a placeholder. The promise below runs its callback immediately and
    // puts its own `resolve` here, so the test decides when the sign-in ends.
    let finish = (_account: { accessToken: string }) => {};
    signInWithKakao.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
    await open({ type });
    press(byKakao);
    // The user moves to another screen while Kakao has not answered yet.
    await act(async () => mainStack.push('LoginPhoneAndAuthScreen'));
    await act(async () => finish({ accessToken: 'kakao-new' }));
    // Waits until the flow has cleared the flag. Checking the route earlier could pass before the
    // sheet had a chance to navigate.
    await waitFor(() => expect(UserStore.isBackgroundForNecessaryUtils).toBe(false));
    // The late sign-in still counts; only the navigation after it is dropped.
    expect(UserStore.userInfo.needsLogin).toBe(false);
    expect(target()?.name).toBe('LoginPhoneAndAuthScreen');
  },
);

test('keeps the sheet open for another try if the sign-in throws an error', async () => {
  // A rejection, unlike an account that can't be signed in, must leave the sheet and its Kakao
  // button in place and still clear the background flag.
  signInWithKakao.mockRejectedValueOnce(new Error('no network'));
  await open({ type: 'unknown' });
  await act(async () => press(byKakao));
  expect(screen.getByText(byKakao)).toBeTruthy();
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
});
