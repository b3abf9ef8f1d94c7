import { testBackend } from '../../../backend/startTestBackend';
import { provideRequestSession } from '../../net/requestSession';
import { UserStore } from '../UserStore';

const backend = testBackend();
const createAddress = (addressId: string) => ({
  addressId,
  recipient: '김주미',
  postcode: '04001',
});

test.each([
  ['is gone if the backend has deleted it', { lose: true }, ['office']],
  ['comes back if it has not', { drop: true }, ['home', 'office']],
])('an address whose deletion nobody answered %s', async (_label, rule, expectedIds) => {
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
    times: 1,
  });
  await UserStore.deleteUserAddress('home');
  expect(UserStore.userInfo.addressesInfo?.map(({ addressId }) => addressId)).toEqual(expectedIds);
  expect(UserStore.userInfo.defaultAddressInfo?.addressId).toBe('office');
});
