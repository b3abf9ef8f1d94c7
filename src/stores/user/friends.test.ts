import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../setUpRequestSession';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('loads 30 friends at a time', async () => {
  const ids = Array.from({ length: 40 }, (_, index) => `friend-${index}`);
  UserStore.changeUserInfo({ friendIds: ids });
  const addFriendRule = (ids: string[]) =>
    backend.callLocalApi('rules', {
      path: '/users/info-requests',
      times: 1,
      body: { status: 200, data: ids.map((_id) => ({ _id, userName: _id })) },
    });
  await backend.callLocalApi('rules', { path: '/users/info-requests', times: 1, status: 500 });
  expect(await UserStore.loadFriendsInfo()).toBe(false);
  expect(UserStore.userInfo.friendIds).toEqual(ids);
  await addFriendRule(ids.slice(0, 30));
  await UserStore.loadFriendsInfo();
  expect(UserStore.userInfo.friendIds).toEqual(ids.slice(30));
  await addFriendRule(ids.slice(30));
  await UserStore.loadFriendsInfo();
  expect(UserStore.friendsInfo.map(({ _id }) => _id)).toEqual(ids);
  const [request] = await backend.requests('/users/info-requests');
  expect(request!.body).toHaveProperty('userIds.length', 30);
});

test('loads potential friends only for users with a phone number', async () => {
  const friend = { _id: 'friend', userName: '이보람' };
  await backend.callLocalApi('rules', {
    path: '/users/potential-friend-ids',
    body: {
      status: 200,
      data: { potentialFriendIds: ['friend', 'other'], potentialFriendsInfo: [friend] },
    },
  });
  UserStore.changeUserInfo({ phoneNumber: '' });
  await UserStore.loadPotentialFriendIds();
  expect(UserStore.potentialFriendIds).toEqual([]);
  UserStore.changeUserInfo({ phoneNumber: '01011112222' });
  await UserStore.loadPotentialFriendIds();
  expect(UserStore.potentialFriendIds).toEqual(['friend', 'other']);
  expect(UserStore.potentialFriendsInfo).toEqual([friend]);
});
