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
  ['stays deleted if the backend has deleted it', { lose: true }, ['office']],
  ["is shown again if the backend hasn't deleted it", { drop: true }, ['home', 'office']],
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
      times: 1,
    });
    await UserStore.deleteUserAddress('home');
    expect(UserStore.userInfo.addressesInfo?.map(({ addressId }) => addressId)).toEqual(
      expectedIds,
    );
    expect(UserStore.userInfo.defaultAddressInfo?.addressId).toBe('office');
  },
);
