import { testBackend } from '../startTestBackend';

const backend = testBackend();

async function player(record: object) {
  const { token, user } = await backend.act('user', record);
  const ask = async (method: string, path: string, body?: object) => {
    const headers = { 'content-type': 'application/json', 'x-access-token': token };
    const options = { method, headers, body: JSON.stringify(body) };
    return (await fetch(`${backend.origin}/${path}`, options)).json();
  };
  return {
    ask,
    id: user._id as string,
    follow: async (zumivoInvitorId: string) =>
      (await ask('PUT', 'grovio-backend/games/gganbu/invite-gganbu', { zumivoInvitorId })).status,
    friends: async () =>
      (await ask('GET', 'grovio-backend/games/gganbu/get-gganbu-list')).map(
        ({ _id }: { _id: string }) => _id,
      ),
  };
}

test('a link makes two farmers friends, once, until one of them has ten', async () => {
  const host = await player({ userName: '집주인' });
  const friend = await player({ userName: '친구' });
  expect(await friend.follow(host.id)).toBe(201);
  expect(await host.friends()).toEqual([friend.id]);
  expect(await friend.friends()).toEqual([host.id]);

  expect(await friend.follow(host.id)).toBe(205);
  expect(await host.follow(friend.id)).toBe(206);
  expect(await host.follow(host.id)).toBe(204);
  expect(await host.follow('nobody')).toBe(208);
  for (let count = 1; count < 10; count++) await (await player({})).follow(host.id);
  expect(await (await player({})).follow(host.id)).toBe(203);
  expect(await host.follow((await player({})).id)).toBe(202);
});
