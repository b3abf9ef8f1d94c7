import { screen } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import type { AddressInfo } from '../net/records/UserInfo';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { AddressSection, GroupAddressSection } from './AddressSection';

jest.mock('../platform/dialogs', () => ({
  ...jest.requireActual('../platform/dialogs'),
  alert: jest.fn(),
}));

const address = (recipient: string, recipientPhoneNumber: string) =>
  ({
    addressId: recipient,
    recipient,
    recipientPhoneNumber,
    postcode: '04524',
    postcodeAddress: '서울 중구 세종대로 110',
    detailAddress: '햇살아파트 3동',
    receivingMethod: 'door',
  }) as AddressInfo;
const ownAddress = address('김주미', '01011112222');
const leaders = address('이보람', '01033334444');

const open = (Section: () => React.ReactNode) =>
  openScreen({ OrderMain: Section, AddShippingAddress: null, ShippingAddress: null });

const OfGroup = () => <GroupAddressSection address={leaders} />;

test.each([
  ['the user has no address', AddressSection, [], '배송지 추가하기', 'AddShippingAddress'],
  ['an address is selected', AddressSection, [ownAddress], '변경하기', 'ShippingAddress'],
  [
    'only the leader of a group purchase has an address',
    OfGroup,
    [],
    '배송지 추가하기',
    'AddShippingAddress',
  ],
])('a tap on the button opens the address screen if %s', async (_, Section, book, words, name) => {
  UserStore.changeUserInfo({ addressesInfo: book, defaultAddressInfo: book[0] ?? {} });
  await open(Section);
  await press(words);
  expect(getScreenNames()).toEqual(['OrderMain', name]);
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({ origin: 'OrderMain' });
});

test("shows the user's own address in full", async () => {
  UserStore.changeUserInfo({ addressesInfo: [ownAddress], defaultAddressInfo: ownAddress });
  await open(AddressSection);
  screen.getByText('김주미 010-1111-2222');
  screen.getByText('(04524) 서울 중구 세종대로 110,  햇살아파트 3동');
  expect(screen.queryByText('배송지 추가하기')).toBeNull();
});

test("masks the group leader's address for other members", async () => {
  UserStore.changeUserInfo({ addressesInfo: [ownAddress], defaultAddressInfo: ownAddress });
  await open(OfGroup);
  screen.getByText('이보람 010-****-4444');
  expect(screen.queryByText(/세종대로|아파트|3333|김주미/)).toBeNull();
  expect(screen.queryByText('배송지 추가하기')).toBeNull();
  await press('변경 불가');
  expect(alert).toHaveBeenCalledWith('모임구매 안내', expect.any(String));
  expect(getScreenNames()).toEqual(['OrderMain']);
  await press('모임구매 안내를 확인했어요');
  screen.getByRole('checkbox', { checked: true });
});
