/*
 * Plays invitations between farm friends through the backend's HTTP routes and checks the status
 * that each situation gives. Players are created by simulation, and each one sends requests with
 * its own token.
 */
import { testBackend } from '../startTestBackend';

const backend = testBackend();

async function createPlayer(record: object) {
  const { token, user } = await backend.simulate('user', record);
  const request = async (method: string, path: string, body?: object) => {
    const headers = { 'content-type': 'application/json', 'x-access-token': token };
    // Without a body, `JSON.stringify` returns undefined, which `fetch` needs for GET requests.
    const options = { method, headers, body: JSON.stringify(body) };
    return (await fetch(`${backend.origin}/${path}`, options)).json();
  };
  return {
    request,
    id: user._id as string,
    followInvitation: async (zumivoInvitorId: string) =>
      (await request('PUT', 'grovio-backend/games/gganbu/invite-gganbu', { zumivoInvitorId }))
        .status,
    fetchFriends: async () =>
      (await request('GET', 'grovio-backend/games/gganbu/get-gganbu-list')).map(
        ({ _id }: { _id: string }) => _id,
      ),
  };
}

test('an invitation makes two players friends if both have fewer than ten friends', async () => {
  const host = await createPlayer({ userName: '집주인' });
  const friend = await createPlayer({ userName: '친구' });
  expect(await friend.followInvitation(host.id)).toBe(201);
  expect(await host.fetchFriends()).toEqual([friend.id]);
  expect(await friend.fetchFriends()).toEqual([host.id]);

  // The same invitation again gives 205, and one in the opposite direction 206.
  expect(await friend.followInvitation(host.id)).toBe(205);
  expect(await host.followInvitation(friend.id)).toBe(206);
  expect(await host.followInvitation(host.id)).toBe(204);
  expect(await host.followInvitation('nobody')).toBe(208);
  // The host already has one friend, so nine more fill the list of ten.
  for (let count = 1; count < 10; count++) await (await createPlayer({})).followInvitation(host.id);
  // 203 means that the inviter's list is full; in the next line the full list is the follower's
  // own, hence 202.
  expect(await (await createPlayer({})).followInvitation(host.id)).toBe(203);
  expect(await host.followInvitation((await createPlayer({})).id)).toBe(202);
});
