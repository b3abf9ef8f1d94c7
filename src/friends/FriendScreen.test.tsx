/*
 * Runs the friend screen against a test backend, while dialogs, sharing, settings and contacts are
 * replaced by mocks. A test signs in, opens the screen, taps a row and then checks either the
 * requests that reached the backend or the calls of the mocks. Rules for backend answers have to
 * be registered before the request they should affect, in one test even before the sign-in.
 * Dialogs don't appear on the screen: their buttons are read from the arguments of the mocked
 * `alert`.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { shareLinkByKakao } from '../links/kakaoSharing';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { answerDialog, press } from '../platform/pressInTest';
import { shareText } from '../platform/shareSheet';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { FriendScreen } from './FriendScreen';

// Jest hoists these calls above the imports, so the screen and this test share the same mock
// functions.
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../platform/shareSheet', () => ({ shareText: jest.fn(async () => {}) }));
jest.mock('../platform/links', () => ({ openAppSettings: jest.fn() }));
jest.mock('../platform/contacts', () => ({
  readContacts: async () => [{ givenName: '보람', familyName: '이', phoneNumbers: [] }],
}));
jest.mock('../links/kakaoSharing', () => ({ shareLinkByKakao: jest.fn(async () => {}) }));

const backend = testBackend();
/**
 * Starts on `FriendScreen`. The other two routes are registered only as targets of navigation.
 */
const open = () =>
  openScreen(
    { MainBottomTabNavigator: null, FriendScreen, FindFriendsInContactsScreen: null },
    'FriendScreen',
  );
/** Waits for a dialog with this button, and taps the button. */
const answerDialogOnce = async (text: string) => {
  // The buttons are the third argument of `alert`. Waiting for a particular text keeps a test from
  // answering the previous dialog when two follow each other.
  await waitFor(() =>
    expect(jest.mocked(alert).mock.lastCall?.[2]).toContainEqual(expect.objectContaining({ text })),
  );
  await answerDialog(text);
};

test('removes a friend from the sorted list after a confirmation', async () => {
  const ownPhoneNumber = '01099990009';
  await signInForTest(backend, { phoneNumber: ownPhoneNumber });
  const friends = await Promise.all(
    ['정다온', '박서준', '이보람'].map(async (userName, index) => {
      // The index gives each friend a number of their own, from 01099990000 to 01099990002, none
      // equal to the user's.
      const phoneNumber = `0109999000${index}`;
      const { user } = await backend.simulate('user', { phoneNumber, userName });
      // One request in each direction makes the two users friends.
      await backend.simulate('friend', { from: phoneNumber, to: ownPhoneNumber });
      await backend.simulate('friend', { from: ownPhoneNumber, to: phoneNumber });
      return user;
    }),
  );
  // The friendships arose after the sign-in, so the user's data has to be loaded again.
  await UserStore.loadUserInfo();
  // Returns no friend activities, because they would contain the same names as the friend list.
  const noActivities = { path: '/users/friend-activities', body: { status: 200, data: [] } };
  await backend.callLocalApi('rules', noActivities);
  await open();
  await screen.findByText('이보람');
  const names = () =>
    screen.getAllByText(/^(정다온|박서준|이보람)$/).map((each) => each.props.children);
  // The friends were created in another order, so this order can only come from sorting.
  expect(names()).toEqual(['박서준', '이보람', '정다온']);
  fireEvent(screen.getByText('이보람'), 'longPress');
  await answerDialogOnce('확인');
  const [request] = await backend.waitForRequests('/users/friends');
  // `Promise.all` keeps the order of its input whichever request ends first, so index 2 is 이보람,
  // the name that was pressed.
  expect(request!.body).toEqual({ requesteeId: friends[2]._id });
  await waitFor(() => expect(names()).toEqual(['박서준', '정다온']));
});

test("invites others by Kakao, and by a text with the user's name and a link", async () => {
  await signInForTest(backend, { userName: '김주미' });
  const uploadUserLinkUsage = jest.spyOn(UserStore, 'uploadUserLinkUsage');
  await open();
  await press('링크공유로 친구 찾기');
  // The `s` flag lets the dot match line breaks, so the link may stand on a later line than the
  // name.
  await waitFor(() =>
    expect(shareText).toHaveBeenCalledWith(
      expect.stringMatching(/^김주미님이 고객님께 친구요청을 보냈어요.*http/s),
    ),
  );
  await press('카카오톡으로 친구 찾기');
  await waitFor(() =>
    expect(shareLinkByKakao).toHaveBeenCalledWith(
      expect.objectContaining({
        link: expect.stringContaining('http'),
        extraArgs: expect.objectContaining({ zumivoUserId: UserStore.userInfo._id }),
      }),
    ),
  );
  const userId = UserStore.userInfo._id;
  // Follows the order of the taps: first the text message, then Kakao.
  expect(uploadUserLinkUsage.mock.calls.map(([, sharedLink]) => sharedLink)).toEqual([
    { shareType: 'friendInvite_message', zumivoUserId: userId, linkType: 'dynamicLink' },
    { shareType: 'friendInvite', zumivoUserId: userId, linkType: 'kakaoLink' },
  ]);
});

test.each([
  ['before', 0],
  ['after', 1],
])(
  'marks new friends as seen if the friend activities were loaded %s the screen opened',
  async (_label, refusalCount) => {
    const now = new Date().toISOString();
    // Spreads `more` last, so that a case can replace the type or the date.
    const friend = (_id: string, more: object) => ({
      _id,
      type: 'friend-accepted',
      createdAt: now,
      transactorInfo: { _id, userName: _id },
      ...more,
    });
    const data = [
      friend('정다온', {}),
      friend('박서준', { confirmedAt: now }),
      friend('이보람', { type: 'friend-requested' }),
      friend('한지우', { createdAt: '2024-01-01T00:00:00.000Z' }),
    ];
    const path = '/users/friend-activities';
    // Refuses only the first request. The store then stays empty after the sign-in, and the screen
    // has to load the activities itself.
    if (refusalCount)
      await backend.callLocalApi('rules', { path, status: 500, times: refusalCount });
    await backend.callLocalApi('rules', { path, body: { status: 200, data } });
    await signInForTest(backend);
    await backend.waitForRequests(path);
    await waitFor(() =>
      expect(UserStore.friendActivities).toHaveLength(refusalCount ? 0 : data.length),
    );
    const confirm = jest
      .spyOn(BackendApis, 'confirmNewFriends')
      .mockResolvedValue(undefined as never);
    await open();
    // Expects the unconfirmed accepted friends in a single call, the outdated 한지우 included. 박서준 is
    // already confirmed and 이보람 has only sent a request, so both are left out.
    await waitFor(() => expect(confirm.mock.calls).toEqual([[['정다온', '한지우']]]));
    // Gives 1 if the sign-in had already loaded the activities and 2 after a refusal, so the
    // screen makes no needless request.
    expect(await backend.requests(path)).toHaveLength(1 + refusalCount);
    expect(UserStore.friendActivities.map(({ _id }) => _id)).not.toContain('한지우');
    screen.getByText('새 친구');
    screen.getByLabelText('이보람님의 친구 요청 수락');
  },
);

test('opens the contacts only after consent and permission', async () => {
  await signInForTest(backend);
  const checkContactsPermission = jest
    .spyOn(PermissionsUtils, 'checkContactsPermission')
    .mockResolvedValue('denied');
  await open();
  await press('연락처로 친구 찾기');
  await answerDialogOnce('보내지 않기');
  // One dialog and no permission check: without consent, the system permission isn't even looked
  // at.
  expect([jest.mocked(alert).mock.calls.length, checkContactsPermission.mock.calls.length]).toEqual(
    [1, 0],
  );
  // Forgets the first consent dialog. Otherwise the next wait could succeed on it before the new
  // dialog has opened.
  jest.mocked(alert).mockClear();
  await press('연락처로 친구 찾기');
  await answerDialogOnce('동의하고 보내기');
  await answerDialogOnce('확인');
  expect(openAppSettings).toHaveBeenCalled();
  // The earlier consent still counts, so this attempt needs no answer to a dialog.
  checkContactsPermission.mockResolvedValue('granted');
  await press('연락처로 친구 찾기');
  await waitForScreen('FindFriendsInContactsScreen');
  // Only the last of the three attempts uploads contacts.
  expect(await backend.waitForRequests('/users/contacts')).toHaveLength(1);
  // While this flag is `true`, returning to the app doesn't refresh the user's data.
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(false);
});

test('a guest has to sign in before inviting others', async () => {
  await signInForTest(backend, { needsLogin: true });
  await open();
  await press('링크공유로 친구 찾기');
  // The sign-in screen is nested in the tab navigator, so it appears as a parameter of that route.
  await waitForScreen('MainBottomTabNavigator', { screen: 'MainBMyInfoScreen' });
  expect(shareText).not.toHaveBeenCalled();
});
