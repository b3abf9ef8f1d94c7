/*
 * Fills in the rendered sign-up form and checks the arguments sent to the backend, the resulting
 * user store and the document behind each consent. `openForm` brings the form to its last stage,
 * and `fillIn` builds on it by ticking consents and submitting. The backend method is spied on, so
 * a test that submits has to set the response before it calls `fillIn`.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { LoginDetailInfoInputScreen } from './LoginDetailInfoInputScreen';

const signUp = jest.spyOn(BackendApis, 'setUserInfoByNormalLogin');

const openForm = async (targets: Record<string, null>) => {
  const params = { userName: '새 회원', phoneNumber: '01098765432' };
  const screens = { ...targets, LoginDetailInfoInputScreen };
  await openScreen(screens, 'LoginDetailInfoInputScreen', params);
  // The name comes from the params, so the form starts with the birth date. The eight digits
  // reveal the gender, and choosing one reveals the consents.
  fireEvent.changeText(screen.getByLabelText('생년월일'), '19990203');
  fireEvent.press(screen.getByText('여'));
};
const fillIn = async (checkboxTexts: readonly RegExp[]) => {
  await openForm({ Home: null });
  // The first pattern also fits the optional consent to marketing use of personal data, whose
  // label has the same ending. `[0]` takes the first match, so the required consent has to stay
  // above the optional one.
  for (const label of [/개인정보 수집\/이용 동의$/, /이용약관 동의$/, ...checkboxTexts])
    fireEvent.press(screen.getAllByRole('checkbox', { name: label })[0]!);
  await press('회원가입 완료하기');
};

// The expected values stand for push messages, marketing by day and marketing by night. Agreeing
// to a later one includes those before it, so the night consent alone gives three times `true`.
// Withdrawing the day consent also withdraws the night, but leaves push messages on.
test.each([
  ['nothing optional', [], [false, false, false]],
  ['push messages', [/푸시 알림/], [true, false, false]],
  ['the use of data for marketing', [/마케팅 목적/], [true, false, false]],
  ['marketing by day', [/^\[선택\] 마케팅 및 광고/], [true, true, false]],
  ['marketing by night', [/오후 9시/], [true, true, true]],
  [
    'marketing by night, and then withdrawn marketing by day',
    [/오후 9시/, /^\[선택\] 마케팅 및/],
    [true, false, false],
  ],
] as const)(
  'sends the consents of a user who has agreed to %s',
  async (_label, checkboxTexts, consents) => {
    // The test looks at the request alone, so a failing status is enough as the response.
    signUp.mockResolvedValue({ status: 500 });
    await fillIn(checkboxTexts);
    // The gap skips the fourth argument, which isn't checked here. The typed "19990203" arrives
    // split into "1999" and "0203", and "여" arrives as "female".
    const [name, birthday, year, , number, gender, ...otherArguments] = signUp.mock.lastCall!;
    expect([name, year, birthday, number, gender]).toEqual([
      '새 회원',
      '1999',
      '0203',
      '01098765432',
      'female',
    ]);
    expect(otherArguments.slice(0, 3)).toEqual(consents);
  },
);

test('stores the name and the notification settings of a new member', async () => {
  signUp.mockResolvedValue({ status: 200 });
  // Set to `true` first, so that the wait below sees a real change and can't pass on a value that
  // was already `false`.
  UserStore.changeUserInfo({ needsLogin: true });
  await fillIn([/^\[선택\] 마케팅 및 광고/]);
  await waitFor(() => expect(UserStore.userInfo.needsLogin).toBe(false));
  expect(UserStore.userInfo).toMatchObject({
    userName: '새 회원',
    phoneNumber: '01098765432',
    pushNotificationSetting: {
      receivingPushNotification: true,
      receivingAdsNotification: true,
      receivingNightNotification: false,
    },
  });
});

test('opens the right document for a consent', async () => {
  const documents = {
    '[필수] 개인정보 수집/이용 동의': 'PrivacyConsent',
    '[필수] 서비스 이용약관 동의': 'TermsofService',
    '[선택] 마케팅 목적 개인정보 수집/이용 동의': 'MarketingPrivacy',
    '[선택] 마케팅 및 광고 정보 수신 동의': 'MarketingConsent',
  };
  const targets = Object.values(documents).map((name) => [name, null]);
  await openForm({ Home: null, ...Object.fromEntries(targets) });
  for (const [label, name] of Object.entries(documents)) {
    await press(`${label} 자세히 보기`);
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    // Returns to the form, because the next link can be pressed only there.
    await act(async () => navigationRef.goBack());
  }
});
