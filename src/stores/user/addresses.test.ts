import { testBackend } from '../../../backend/startTestBackend';
import { provideRequestSession } from '../../net/requestSession';
import { UserStore } from '../UserStore';

const backend = testBackend();
const place = (addressId: string) => ({ addressId, recipient: '김주미', postcode: '04001' });

test.each([
  ['is gone if the backend has deleted it', { lose: true }, ['office']],
  ['comes back if it has not', { drop: true }, ['home', 'office']],
])('an address whose deletion nobody answered %s', async (_what, rule, left) => {
  const addressesInfo = ['home', 'office'].map(place);
  const { token } = await backend.act('user', {
    phoneNumber: '01099990000',
    addressesInfo,
    defaultAddressInfo: addressesInfo[0],
  });
  provideRequestSession({ token: () => token });
  await UserStore.loadUserInfo();
  await backend.local('rules', { method: 'DELETE', path: '/users/addresses', ...rule, times: 1 });
  await UserStore.deleteUserAddress('home');
  expect(UserStore.userInfo.addressesInfo?.map(({ addressId }) => addressId)).toEqual(left);
  expect(UserStore.userInfo.defaultAddressInfo?.addressId).toBe('office');
});
