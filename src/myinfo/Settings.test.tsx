/*
 * Opens the settings as a member or a guest and checks the rows, the navigation and the dialogs.
 * Dialogs are mocked, so the tests read their titles from the recorded calls and answer them
 * through `answerDialog`. The user state is set before the screen opens, because it decides which
 * rows exist.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { screen, waitFor } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { alert } from '../platform/dialogs';
import { answerDialog, press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { Settings } from './Settings';

// Records the dialogs instead of displaying them. The exact lists of titles below need each test
// to start without recorded calls.
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

/**
 * The targets need no content, since the test looks only at the name of the current route.
 */
const targets = { NotificationSettings: null, PrivacyPolicy: null, TermsofService: null };
const alertTitles = () => jest.mocked(alert).mock.calls.map(([title]) => title);

test.each([
  ['서비스 이용약관', 'TermsofService'],
  ['개인정보처리방침', 'PrivacyPolicy'],
  ['알림 설정', 'NotificationSettings'],
])('"%s" opens %s', async (text, name) => {
  UserStore.changeUserInfo({ needsLogin: false });
  await openScreen({ Settings, ...targets });
  // Without the param `section`, opening the screen must not ask about account deletion.
  expect(alertTitles()).toEqual([]);
  await press(text);
  expect(navigationRef.getCurrentRoute()?.name).toBe(name);
});

test('asks for confirmation if the param `section` requests account deletion', async () => {
  UserStore.changeUserInfo({ needsLogin: true });
  await openScreen({ Home: null, Settings }, 'Settings', { section: 'resign' });
  // The param leads straight to the final confirmation and skips the question that the button on
  // the screen asks first.
  expect(alertTitles()).toEqual(['정말 탈퇴하시겠습니까?']);
});

test('shows guests neither sign-out nor notification settings', async () => {
  UserStore.changeUserInfo({ needsLogin: true });
  await openScreen({ Settings });
  // Shows that the screen has rendered, which gives the two checks for missing rows their meaning.
  screen.getByText('개인정보처리방침');
  expect(screen.queryByText('로그아웃')).toBeNull();
  expect(screen.queryByText('알림 설정')).toBeNull();
});

test("shows an error if the session can't be deleted at sign-out", async () => {
  UserStore.changeUserInfo({ needsLogin: false });
  await openScreen({ Settings });
  // Simulates full storage, so the stored session can't be removed.
  jest.spyOn(AsyncStorage, 'removeItem').mockRejectedValue(new Error('database or disk is full'));
  await press('로그아웃');
  await answerDialog('로그아웃');
  // The first title is the confirmation, the second the error. The list must match exactly, so no
  // other dialog may appear.
  await waitFor(() => expect(alertTitles()).toEqual(['알림', '로그아웃하지 못했어요']));
  // `AsyncStorage` is shared with the tests that follow, so its real behavior is restored here.
  jest.mocked(AsyncStorage.removeItem).mockRestore();
});

test('shows the company information that the law requires', async () => {
  // The expected values come from the configuration, so the test checks that each one is displayed
  // with its label, not what it says.
  const { name, representative, address, email, registrationNumber, mailOrderNumber } =
    AppConfig.company;
  await openScreen({ Settings });
  for (const [label, value] of [
    ['법인명', name],
    ['대표자', representative],
    ['주소', address],
    ['대표번호', AppConfig.supportPhoneNumber],
    ['이메일', email],
    ['사업자 등록번호', registrationNumber],
    ['통신판매업 신고번호', mailOrderNumber],
  ])
    screen.getByText(`${label} : ${value}`);
});
