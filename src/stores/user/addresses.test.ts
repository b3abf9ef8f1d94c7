import { testBackend } from '../../../backend/startTestBackend';
import { provideRequestSession } from '../../net/requestSession';
import { signInForTest } from '../signInForTest';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';

const backend = testBackend();
const createAddress = (addressId: string) => ({
  addressId,
  recipient: '김주미',
  postcode: '04001',
});

test.each([
  ['stays deleted if the backend has deleted it', { lose: true, times: 2 }, ['office']],
  ["is shown again if the backend hasn't deleted it", { drop: true, times: 2 }, ['home', 'office']],
  ['is deleted by a second request', { drop: true, times: 1 }, ['office']],
])(
  'if the deletion of an address gets no response, the address %s',
  async (_label, rule, expectedIds) => {
    const addressesInfo = ['home', 'office'].map(createAddress);
    const { token } = await backend.simulate('user', {
      phoneNumber: '01099990000',
      addressesInfo,
      defaultAddressInfo: addressesInfo[0],
    });
    provideRequestSession({ token: () => token });
    await UserStore.loadUserInfo();
    await backend.callLocalApi('rules', {
      method: 'DELETE',
      path: '/users/addresses',
      ...rule,
    });
    await UserStore.deleteUserAddress('home');
    expect(UserStore.userInfo.addressesInfo?.map(({ addressId }) => addressId)).toEqual(
      expectedIds,
    );
    expect(UserStore.userInfo.defaultAddressInfo?.addressId).toBe('office');
  },
);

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
