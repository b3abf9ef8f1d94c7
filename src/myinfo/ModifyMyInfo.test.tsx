/*
 * Covers the menu of the profile management screen and the card that updates the app. The menu
 * tests press a row and check the route, its params and which saved selection was restored. The
 * update tests replace the download and the dialogs, then read the message from the last `alert`
 * call.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { downloadUpdate } from '../platform/appRuntime';
import { alert } from '../platform/dialogs';
import { answerDialog, press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { ModifyMyInfo } from './ModifyMyInfo';
import { OtaUpdateCard } from './OtaUpdateCard';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
// Only the download is replaced. The rest of the module stays real for the other code that imports
// it.
jest.mock('../platform/appRuntime', () => ({
  ...jest.requireActual('../platform/appRuntime'),
  downloadUpdate: jest.fn(),
}));

test.each([
  ['내 프로필 수정', 'EditProfile', undefined],
  ['배송지 관리', 'ShippingAddress', { origin: 'myInfo' }],
  ['결제 수단', 'Payment', { origin: 'myInfo' }],
])('"%s" opens %s', async (text, name, params) => {
  // The stubs count the calls and keep the real reselection from running. Each must run for its
  // own row only, hence the expected count of 1 or 0.
  const address = jest.spyOn(UserStore, 'reselectSavedAddress').mockImplementation(() => {});
  const card = jest.spyOn(UserStore, 'reselectSavedCard').mockImplementation(() => {});
  await openScreen({ ModifyMyInfo, EditProfile: null, ShippingAddress: null, Payment: null });
  await press(text);
  // The profile row passes no params. Spreading `undefined` adds nothing, so only the name is
  // compared there.
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name, ...(params && { params }) });
  expect(address).toHaveBeenCalledTimes(name === 'ShippingAddress' ? 1 : 0);
  expect(card).toHaveBeenCalledTimes(name === 'Payment' ? 1 : 0);
});

// The results are functions, so the rejected promise is created when the download is called and
// not while the table is built.
test.each([
  ['was installed', async () => true, /업데이트가 완료되었습니다/],
  ["isn't needed", async () => false, /이미 최신버전/],
  ['has failed', () => Promise.reject(new Error('offline')), /오류가 발생했습니다/],
])('shows a message if an update %s', async (_label, downloadResult, text) => {
  jest.mocked(downloadUpdate).mockImplementation(downloadResult);
  UserStore.changeUserInfo({ isVesmaTeam: true });
  UserStore.setToggles([{ forceCodePush: true }]);
  await openScreen({ Settings: () => <OtaUpdateCard setIsBusy={() => {}} /> });
  fireEvent.press(screen.getByText('서비스 업데이트하기'));
  await answerDialog('네');
  // The confirmation was an `alert` too, so the result is in the last call. Argument 1 is the
  // message, after the title.
  expect(jest.mocked(alert).mock.lastCall![1]).toMatch(text);
});

// The user is no team member here, so the ratio decides: `[0, 100]` offers the card and `[100, 0]`
// hides it.
test.each([
  ['offers updates of the app in the test group', true, [0, 100]],
  ["doesn't offer updates of the app outside of the test group", false, [100, 0]],
])('%s', async (_label, isOffered, abRatio) => {
  UserStore.changeUserInfo({ _id: 'me', isVesmaTeam: false });
  UserStore.setToggles([{ forceCodePush: true, abRatio }]);
  await openScreen({ Settings: () => <OtaUpdateCard setIsBusy={() => {}} /> });
  expect(Boolean(screen.queryByText('서비스 업데이트하기'))).toBe(isOffered);
});
