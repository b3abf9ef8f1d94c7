/*
 * Checks that data for the home screen is requested before the user record has loaded, and that it
 * is used only for the user it was fetched for. The tests hold or refuse the user record with
 * rules, start a session, and then call `loadHomeAndSplashAd`. What counts is the number of
 * requests, the contents of the query cache and the coupons in `UserStore`.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { writeStored } from '../platform/storage';
import { AuthStore } from '../stores/AuthStore';
import { queryClient } from '../stores/queryClient';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { loadHomeAndSplashAd } from './loadHomeAndSplashAd';
import { startSession } from './startSession';

const backend = testBackend();
beforeAll(setUpRequestSession);

const record = '/legacy/api/v1/users/me';
const feed = '/bff/graphql';

/**
 * Stores the token and the user id separately, so that a test can combine one user's token with
 * another user's id.
 */
async function startWithSession(session: { token: string }, lastUserId: string) {
  await writeStored(deviceKeys.authToken, session.token);
  await writeStored(deviceKeys.sessionUserId, lastUserId);
}

test.each(['a member', 'a new guest'])(
  'fetches the first products for %s in parallel with the user record',
  async (userKind) => {
    if (userKind === 'a member') {
      const currentUser = await backend.simulate('user');
      await startWithSession(currentUser, currentUser.user._id);
    }
    await backend.callLocalApi('rules', { path: record, hold: true });
    const start = startSession();
    // The feed is requested while the user record is still held. The empty id in the next line
    // confirms that the app doesn't know the user yet.
    await backend.waitForRequests(feed);
    expect(UserStore.userInfo._id).toBe('');
    await backend.clearRules();
    await start;
    await loadHomeAndSplashAd();
    // A second request would mean that the prefetched products were thrown away and fetched again.
    expect(await backend.requests(feed)).toHaveLength(1);
  },
);

test('repeats requests that failed before the user record had loaded', async () => {
  const currentUser = await backend.simulate('user');
  await startWithSession(currentUser, currentUser.user._id);
  await backend.simulate('flags', { flags: { 'brand-deal-v2': true } });
  await backend.callLocalApi('rules', { path: record, hold: true });
  for (const path of ['/varilo/*', '/tab/*'])
    await backend.callLocalApi('rules', { path, status: 500 });
  const start = startSession();
  await backend.waitForRequests('/tab/v1/tabs');
  // The failed requests have to settle before the rules are cleared. Otherwise they might still
  // succeed by themselves, and the test wouldn't show that `loadHomeAndSplashAd` repeats them.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await backend.clearRules();
  await start;
  await loadHomeAndSplashAd();
  expect(queryClient.getQueryData(['variloGateway', 'brand-deal-v2'])).toBe(true);
  expect(queryClient.getQueryData(['topNavigation'])).toBeTruthy();
});

test.each([
  ['has expired', { status: 401 }, 0],
  ['belongs to a deleted account', { body: { status: 410 } }, 0],
  ['belongs to another user than at the last start', undefined, 1],
])('discards prefetched data if the session %s', async (_label, refusal, coupons) => {
  // In the first two rows the stored token and id belong to the same user. In the third the token
  // is a new user's, while the id is still that of the user before.
  const previousUser = await backend.simulate('user');
  await startWithSession(
    refusal ? previousUser : await backend.simulate('user'),
    previousUser.user._id,
  );
  const rules = [
    refusal && { path: record, times: 1, ...refusal },
    {
      path: `/varilo/users/${previousUser.user._id}/features`,
      body: { features: [{ value: 'true' }] },
    },
    {
      path: '/users/coupons',
      times: 1,
      body: { status: 200, data: [{ couponInfo: { value: 1000 }, expiresAt: '2100-01-01' }] },
    },
    // All later requests for coupons fail, so that coupons can only come from the first response.
    { path: '/users/coupons', drop: true },
  ];
  // The third row has no refusal, which leaves an `undefined` in the list to skip.
  for (const rule of rules) if (rule) await backend.callLocalApi('rules', rule);

  await startSession();
  await loadHomeAndSplashAd();
  expect(UserStore.userInfo._id).not.toBe(previousUser.user._id);
  // The flag is on for the previous user alone, so `true` here would be that user's data.
  expect(queryClient.getQueryData(['variloGateway', 'brand-deal-v2'])).toBe(false);
  // In the third row the coupons were requested with the token of the user who stays signed in, so
  // that one coupon is kept. In the other rows it came with the refused session and must be gone.
  expect(UserStore.couponsInfo).toHaveLength(coupons);
  const products = await backend.requests(feed);
  expect(products.at(-1)?.headers['x-access-token']).toBe(AuthStore.token);
});
