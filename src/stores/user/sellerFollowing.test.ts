/*
 * Changes the lists of followed and alarming sellers against a test backend whose rules set the
 * answers, then compares the returned value with the list in the user's record. The first test
 * covers duplicates and the separation of the two lists, the second covers refused, dropped and
 * lost requests.
 */
import { products } from '../../../backend/seeds/productList';
import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('unfollowing removes a seller who is in the list twice', async () => {
  await startSessionForTest(backend);
  UserStore.changeUserInfo({ followingSellerIds: ['other'] });
  await backend.callLocalApi('rules', {
    path: '/users/sellers/followings',
    body: { status: 2000 },
  });
  // Following appends without looking for the id, so two calls leave it in the list twice.
  expect(await UserStore.updateUserSellerFollowing('seller', 1)).toBe(true);
  await UserStore.updateUserSellerFollowing('seller', 1);
  expect(UserStore.userInfo.followingSellerIds).toEqual(['other', 'seller', 'seller']);
  await UserStore.updateUserSellerFollowing('seller', -1);
  expect(UserStore.userInfo.followingSellerIds).toEqual(['other']);
  // A `diff` other than 1 or -1 returns before anything is changed or sent.
  expect(await UserStore.updateUserSellerFollowing('seller', 0)).toBeUndefined();

  // Turning on a seller's notifications must not change the followed sellers.
  await backend.callLocalApi('rules', {
    path: '/users/sellers/followalarmagree',
    body: { status: 2000 },
  });
  expect(await UserStore.updateUserAgreeFollowAlarm('seller', 1)).toBe(true);
  const [request] = await backend.requests('/users/sellers/followalarmagree');
  expect(request!.body).toEqual({ sellerId: 'seller', alarmDiff: 1 });
  const { alarmingSellerIds, followingSellerIds } = UserStore.userInfo;
  expect([alarmingSellerIds, followingSellerIds]).toEqual([['seller'], ['other']]);
});

test("rolls back a change that can't be saved, but keeps a saved change whose responses are lost", async () => {
  await startSessionForTest(backend, { followingSellerIds: ['other'] });
  await UserStore.loadUserInfo();
  const path = '/users/sellers/followings';
  const sellerId = products[0]!.sellerId!;
  const follow = async (rule: object) => {
    await backend.callLocalApi('rules', { path, ...rule });
    const isSaved = await UserStore.updateUserSellerFollowing(sellerId, 1);
    return [isSaved, UserStore.userInfo.followingSellerIds];
  };
  // The refusal is in the body of the response. `saveOptimistically` restores the list, and its
  // `false` becomes `undefined`.
  expect(await follow({ times: 1, body: { status: 400 } })).toEqual([undefined, ['other']]);
  // A request without a response is sent a second time, so the rule has to cover both.
  expect(await follow({ times: 2, drop: true })).toEqual([undefined, ['other']]);
  // The backend handles these requests and only the responses are lost. The reloaded user record
  // contains the seller, so the change counts as saved.
  expect(await follow({ times: 2, lose: true })).toEqual([true, ['other', sellerId]]);
  // One refused request, two dropped and two lost ones make 1 + 2 + 2 = 5. The refused one isn't
  // repeated.
  expect((await backend.requests(path)).length).toBe(5);
});
