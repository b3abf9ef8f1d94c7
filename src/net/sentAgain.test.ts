import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from './BackendApis';
import { createChange, sendOnce } from './lostAnswers';
import { provideRequestSession } from './requestSession';
import { service } from './service';

const backend = testBackend();
const path = '/users/addresses';
const register = (addressInfo: object, id: string) =>
  service('backendUrl').post(path, { addressInfo }, id);
const change = createChange({ name: 'address', ask: register, tell: () => {} });
const home = { addressId: 'home' };

test.each([
  ['a change', (address: object) => change.request(address)],
  ['a form', (address: object) => sendOnce(register, address)],
])('%s whose answer is lost is sent again under its id, and done once', async (_what, send) => {
  const { data } = await backend.local('act', { do: 'user', phoneNumber: '01099990000' });
  provideRequestSession({ token: () => data.token });
  const stored = async () =>
    (await backend.call('GET', '/account/legacy/api/v1/users/me', undefined, data.token)).data
      .addressRegisterLogsNum;

  await backend.local('rules', { path, lose: true, delayMs: 300, times: 1 });
  expect(await send(home)).toEqual({ status: 200 });
  await backend.heard(path, 2);
  expect(await stored()).toBe(1);

  // Nobody answers for a while, and the sender tries again.
  await backend.local('rules', { path, lose: true, times: 2 });
  expect(await send({ addressId: 'office' })).toBeUndefined();
  expect(await send({ addressId: 'office' })).toEqual({ status: 200 });
  expect(await stored()).toBe(2);

  // What was answered is a new wish the next time.
  expect(await send(home)).toEqual({ status: 200 });
  expect(await stored()).toBe(3);
});

test('who asks for a reward again, since nobody answered, hears that it was paid', async () => {
  const { data } = await backend.local('act', { do: 'user', phoneNumber: '01099990000' });
  provideRequestSession({ token: () => data.token });
  const book = async () => (await BackendApis.clearedAllBrandDealBrowsing())?.status;
  const quest = '/games/all-brand-deal/cleared-browsing';
  await backend.local('rules', { path: quest, lose: true, times: 2 });
  expect([await book(), await book(), await book()]).toEqual([undefined, 200, 202]);
});
