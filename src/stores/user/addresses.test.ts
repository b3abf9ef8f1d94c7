import { testBackend } from '../../../backend/startTestBackend';
import { signInForTest } from '../signInForTest';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';

jest.mock('../../platform/backoffDelay', () => ({
  ...jest.requireActual('../../platform/backoffDelay'),
  backoffDelay: () => 20,
}));

const backend = testBackend();
const createAddress = (addressId: string) => ({
  addressId,
  recipient: '김주미',
  postcode: '04001',
});

test.each([
  ['stays deleted if the request is lost', { drop: true }, ['office']],
  ['stays deleted if the response is lost', { lose: true }, ['office']],
  [
    'is shown again if the backend refuses the deletion',
    { body: { status: 400 } },
    ['home', 'office'],
  ],
])('a deleted address %s', async (_label, rule, expectedIds) => {
  const addressesInfo = ['home', 'office'].map(createAddress);
  await signInForTest(backend, { addressesInfo, defaultAddressInfo: addressesInfo[0] });
  await backend.callLocalApi('rules', {
    method: 'DELETE',
    path: '/users/addresses',
    ...rule,
    times: 1,
  });
  await UserStore.deleteUserAddress('home');
  await UserStore.loadUserInfo(true);
  const { addressesInfo: addresses, defaultAddressInfo } = UserStore.userInfo;
  expect(addresses?.map(({ addressId }) => addressId)).toEqual(expectedIds);
  expect(defaultAddressInfo?.addressId).toBe(expectedIds[0]);
  expect(UserStore.userDefaultOrderAddressInfo.addressId).toBe(expectedIds[0]);
});

test('a deleted address is no longer sent as the default, and the next address is selected', async () => {
  const addressesInfo = ['home', 'office'].map(createAddress);
  const [home, office] = addressesInfo;
  await signInForTest(backend, { addressesInfo, defaultAddressInfo: home });
  const path = '/users/addresses/default';
  await backend.callLocalApi('rules', { path, drop: true, times: 1 });
  UserStore.setUserDefaultAddressInfo(office as never);
  const choice = UserStore.uploadUserDefaultAddressInfo();
  await backend.waitForRequests(path);
  await UserStore.deleteUserAddress('office');
  await choice;
  await UserStore.loadUserInfo(true);
  UserStore.reselectSavedAddress();
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject(home!);
  expect(await backend.requests(path)).toHaveLength(1);
  expect(ToastStore.toasts).toEqual([]);
});
