/*
 * Runs the app state handler against a local test backend and judges it by the requests that
 * arrive there and by what is left in the stores. A session is started before each test, and the
 * tests then call the handler directly with a state. The handler returns before its requests are
 * done, so the tests poll or wait for them.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { startSessionForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { handleAppStateChange } from './handleAppStateChange';

const backend = testBackend();
beforeAll(setUpRequestSession);
beforeEach(async () => {
  await startSessionForTest(backend);
});

const getRequestedPaths = async () =>
  (await backend.callLocalApi('requests')).map(({ path }: { path: string }) => path) as string[];

test('when the app resumes, it checks for updates, then loads the user, then the orders', async () => {
  handleAppStateChange('active');
  const expectedPaths = [
    '/users/codepush-versions',
    '/legacy/api/v1/users/me',
    '/orders/user-order-data',
  ];
  // The filtered list is compared in order and in length, so a user request sent before the update
  // check, or sent twice, fails the test. Requests to other paths may arrive in between.
  await waitFor(async () =>
    expect((await getRequestedPaths()).filter((path) => expectedPaths.includes(path))).toEqual(
      expectedPaths,
    ),
  );
});

test('uploads impressions and clears `userUsageId` when the app goes to the background', async () => {
  const seen = [{ itemId: 'apple', screenName: 'Home', loggedAt: new Date() }];
  ItemStore.setImpressionItems(seen as never);
  UserStore.setCurrentScreenName('Home');
  UserStore.setUserUsageId('old');
  handleAppStateChange('background');

  const [upload] = await backend.waitForRequests('/users/impressions');
  // The stored item has no `leftAt` but the uploaded one must, so the linger time has to be
  // recorded before the upload starts.
  expect(upload!.body).toMatchObject({
    impressionItems: [{ ...seen[0], loggedAt: expect.anything(), leftAt: expect.anything() }],
  });
  await waitFor(() => expect(ItemStore.impressionItems).toEqual([]));
  expect(UserStore.userUsageId).toBe('');
});

test.each([
  ['a sign-in with Kakao', () => UserStore.setIsLoadingBlocked(false), false],
  ['an open picker', () => UserStore.setIsLoadingBlocked(true), true],
  [
    'a payment in progress',
    () => {
      UserStore.setIsLoadingBlocked(false);
      OrderStore.setKakaoPaySubscriptionRequirementParams({
        ...OrderStore.kakaoPaySubscriptionRequirementParams,
        kakaoSinglePayRedirectUri: 'zumivo://pay',
      });
    },
    true,
  ],
])("returning from %s doesn't reload the user", async (_label, prepare, isInExternalFlow) => {
  prepare();
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // Starting the session may already have loaded the user, so the test compares counts instead of
  // expecting none.
  const before = (await getRequestedPaths()).filter(
    (path) => path === '/legacy/api/v1/users/me',
  ).length;
  handleAppStateChange('active');
  // Gives `handleAppStateChange` time to send its requests.
  await BackendApis.getCurrentDate();
  expect(
    (await getRequestedPaths()).filter((path) => path === '/legacy/api/v1/users/me'),
  ).toHaveLength(before);
  // After a sign-in the flag is cleared, so the next resume refreshes again. With a picker or a
  // payment still open it stays set.
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(isInExternalFlow);
});
