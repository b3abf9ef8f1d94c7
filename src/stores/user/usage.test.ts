/*
 * Checks the reports that the app sends about its use: which ones reach the backend, which id they
 * carry, and when the flag for a link report is set.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { AuthStore } from '../AuthStore';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('usage reports of one visit share an id', async () => {
  AuthStore.setToken('');
  await UserStore.uploadUserUsage('SplashScreen');
  await startSessionForTest(backend);
  UserStore.setShowMeetUpModal(true);
  // Showing the modal again while it's already shown must not add a second report.
  UserStore.setShowMeetUpModal(true);
  await UserStore.uploadUserUsage('MainBottomTabNavigator');
  const records = (await backend.requests('/users/usages')).map(({ body }) => body);
  // `SplashScreen` is missing because it was opened before the session started. That call still
  // created the id that both later reports use.
  expect(records).toEqual([
    { userUsageId: UserStore.userUsageId, screen: 'MeetUpModal' },
    { userUsageId: UserStore.userUsageId, screen: 'MainBottomTabNavigator' },
  ]);
});

test('`uploadingUserLinkUsage` is only true while a received link is reported', async () => {
  await startSessionForTest(backend);
  UserStore.uploadUserLinkUsage('https://link.example', {}, 'generated');
  expect(UserStore.uploadingUserLinkUsage).toBe(false);
  UserStore.uploadUserLinkUsage('https://link.example', {}, 'received');
  // The flag is set before the call returns, so a purchase started right afterwards can already
  // see it.
  expect(UserStore.uploadingUserLinkUsage).toBe(true);
  await waitFor(() => expect(UserStore.uploadingUserLinkUsage).toBe(false));
});
