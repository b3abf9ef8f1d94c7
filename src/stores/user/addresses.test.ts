/*
 * Runs the user store against a test backend whose rules disturb requests to the address paths.
 * The first test checks what remains of a deletion when requests or responses are lost, or the
 * backend refuses. The second checks that a queued default address is dropped when that address is
 * deleted.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { signInForTest } from '../signInForTest';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';

const backend = testBackend();
const addressesInfo = ['home', 'office', 'cottage'].map((addressId) => ({
  addressId,
  recipient: '김주미',
  postcode: '04001',
}));
const [home, office, cottage] = addressesInfo;

// A missing response alone doesn't bring the address back: in the second case the backend has
// deleted it, so two addresses remain and no toast appears.
test.each([
  ['stays deleted if the first request is lost', { drop: true, times: 1 }, false],
  ['stays deleted if both responses are lost', { lose: true, times: 2 }, false],
  ['is shown again if both requests are lost', { drop: true, times: 2 }, true],
  ['is shown again if the backend refuses the deletion', { body: { status: 400 } }, true],
])('a deleted address %s', async (_label, rule, isShownAgain) => {
  await signInForTest(backend, { addressesInfo, defaultAddressInfo: home });
  await backend.callLocalApi('rules', { method: 'DELETE', path: '/users/addresses', ...rule });
  await UserStore.deleteUserAddress('home');
  const { addressesInfo: addresses, defaultAddressInfo } = UserStore.userInfo;
  expect(addresses).toHaveLength(isShownAgain ? 3 : 2);
  expect(ToastStore.toasts).toHaveLength(isShownAgain ? 1 : 0);
  // The next address stays selected, because the user may have chosen it.
  expect(defaultAddressInfo).toMatchObject(office!);
});

test('a default address that was deleted before it could be sent is never sent', async () => {
  await signInForTest(backend, { addressesInfo, defaultAddressInfo: home });
  const path = '/users/addresses/default';
  await backend.callLocalApi('rules', { path, hold: true });
  const choose = (address: object) => {
    UserStore.setUserDefaultAddressInfo(address as never);
    return UserStore.uploadUserDefaultAddressInfo();
  };
  const firstChoice = choose(office!);
  // The request for the office must have arrived before the cottage is chosen, because the test
  // expects the backend to have received it.
  await backend.waitUntilHeld(path);
  const waitingChoice = choose(cottage!);
  await UserStore.deleteUserAddress('cottage');
  // The rule has to go before the wait below, because the first choice can't finish while its
  // request is held.
  await backend.clearRules();
  await Promise.all([firstChoice, waitingChoice]);
  const requests = await backend.requests(path);
  expect(requests.map(({ body }) => body)).toEqual([{ addressInfo: office }]);
  expect(ToastStore.toasts).toEqual([]);
});
