import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/screensInTest';
import { openOutside } from '../platform/links';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { FindFriendsInContactsScreen } from './FindFriendsInContactsScreen';

jest.mock('../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

const backend = testBackend();

const path = '/users/friend/contacts';
const search = (text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText('이름, 전화번호로 친구 검색'), text);

const manyContacts = Array.from({ length: 230 }, (_, index) => ({
  name: `친구 ${index}`,
  phoneNumber: `0105555${String(index).padStart(4, '0')}`,
}));

test('the search also finds contacts on the last page', async () => {
  await signInForTest(backend, { contacts: manyContacts });
  await openScreen({ FindFriendsInContactsScreen });
  await screen.findByText('친구 0');
  search('친구 229');
  await screen.findByText('01055550229');
  search('지우');
  await screen.findByText('찾는 연락처가 없어요.');
  expect((await backend.requests(path)).map(({ query }) => query.loadedContactsLength)).toEqual([
    '0',
    '100',
    '200',
    '230',
  ]);
});

test('shows each contact once if the backend ignores paging', async () => {
  await signInForTest(backend);
  const data = manyContacts.map((contacts) => ({ contacts }));
  await backend.callLocalApi('rules', { path, body: { data } });
  await openScreen({ FindFriendsInContactsScreen });
  await screen.findByText('친구 0');
  search('지우');
  await screen.findByText('찾는 연락처가 없어요.');
  expect(await backend.requests(path)).toHaveLength(3);
  expect(UserStore.userContactsInfo).toHaveLength(manyContacts.length);
});

test("finds a contact and opens a text message with the user's invitation link", async () => {
  const contacts = [
    { name: '이보람', phoneNumber: '01033334444' },
    { name: '박서준', phoneNumber: '01055556666' },
    { name: '같은 동네에 사는 정다온', phoneNumber: '01077778888' },
  ];
  await signInForTest(backend, { userName: '주미 & #1', contacts });
  await backend.callLocalApi('rules', { path, status: 500, times: 1 });
  await openScreen({ FindFriendsInContactsScreen });
  await press('다시 시도');
  await screen.findByText('이보람');
  screen.getByText('같은 동네에 사는 ...');

  search('지우');
  await screen.findByText('찾는 연락처가 없어요.');
  search('0105555');
  expect(screen.queryByText('이보람')).toBeNull();
  await press('박서준 친구 초대');
  await waitFor(() => expect(openOutside).toHaveBeenCalledTimes(1));
  const [address] = jest.mocked(openOutside).mock.lastCall!;
  // An unencoded character would cut off the message.
  const [, number, body] = address.match(/^sms:(\d+)\?body=([^\s&#?+]+)$/)!;
  expect(number).toBe('01055556666');
  expect(decodeURIComponent(body!)).toMatch(
    /^\[주미보 친구 추가 안내\]\n주미 & #1님이 고객님께 친구요청을 보냈어요.*http\S+$/s,
  );
});
