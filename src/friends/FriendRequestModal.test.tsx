/*
 * Mounts the invitation popup and the profile sheet in a test navigator, with the backend methods
 * they use replaced by spies. The tests put the session, the friends and the pressed profile into
 * the MobX stores before `openScreen`, because the components read them on the first render. The
 * popup gets a fixed `friendId` and usually a mock `setFriendId`, so giving up or closing shows as
 * a call with an empty string, not as a changed prop. Later store changes run inside `act`, so
 * that the observers have rendered again before the next check.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { FriendRequestModal } from './FriendRequestModal';
import { PersonalPageSheetContent } from './PersonalPageSheetContent';

/**
 * Has no relation flags, so the popup treats this user as neither a friend nor someone already
 * asked. Tests spread flags over it to reach the other branches.
 */
const boram = { _id: 'boram', userName: '이보람' };

test.each<[string, boolean, 'addFriend' | 'postFriendRequest']>([
  ['accepts the friend request that the other user has sent', true, 'addFriend'],
  ['sends a friend request if the other user has sent none', false, 'postFriendRequest'],
])('the accept button %s', async (_label, isRequester, method) => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const data = { ...boram, isRequester };
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data });
  // Spies on both methods in both cases, so that a call of the wrong one is counted below instead
  // of reaching the backend.
  const requestSpies = (['addFriend', 'postFriendRequest'] as const).map((each) =>
    jest.spyOn(BackendApis, each).mockResolvedValue({ status: 200 }),
  );
  const setFriendId = jest.fn();
  const modal = { friendId: 'boram', setFriendId, showWelcomeCouponModal: false };
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  await screen.findByText('이보람');
  fireEvent.press(screen.getByText('친구 수락'));
  await waitFor(() => expect(BackendApis[method]).toHaveBeenCalledWith('boram'));
  // Adds up the calls of both spies. With `isRequester` true that is one `addFriend` and no
  // `postFriendRequest`, so a total of 1 rules out a second or a wrong request.
  expect(requestSpies.flatMap(({ mock }) => mock.calls)).toHaveLength(1);
  expect(setFriendId).toHaveBeenCalledWith('');
  // The closed modal doesn't block the next automatic popup.
  expect(AutoPopupStore.shown).toBeUndefined();
});

test('closes when the session ends', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data: boram });
  const modal = { friendId: 'boram', setFriendId: jest.fn(), showWelcomeCouponModal: false };
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  await screen.findByText('이보람');
  // Turning `needsLogin` on makes `shouldLoad` false. The cleanup of the effect then drops the
  // loaded friend and gives up the popup's turn, which the last check confirms.
  act(() => UserStore.changeUserInfo({ _id: 'guest', needsLogin: true }));
  await waitFor(() => expect(screen.queryByText('이보람')).toBeNull());
  expect(AutoPopupStore.shown).toBeUndefined();
});

test.each([
  ['opens at once if the user taps the link during checkout', true],
  ['waits for the end of checkout if the user has just signed in there', false],
])('%s', async (_label, hasStayed) => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  UserStore.setCurrentScreenName('OrderMain');
  // The store holds a function, so the test passes a stub. True shows the popup directly, false
  // sends it through the queue of `AutoPopupStore`.
  MainStackStore.setHasStayedSinceFriendLink(() => hasStayed);
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data: boram });
  const modal = { friendId: 'boram', setFriendId: jest.fn(), showWelcomeCouponModal: false };
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  // Lets the resolved response and the awaits after it finish. Without this, the count of 0 would
  // hold simply because nothing had loaded yet.
  await act(async () => {});
  expect(screen.queryAllByText('이보람')).toHaveLength(hasStayed ? 1 : 0);
  // Leaving the order screen releases the queued popup. In the other case it is already open, and
  // the search below just finds it.
  act(() => UserStore.setCurrentScreenName('EndOrderScreen'));
  await screen.findByText('이보람');
});

test('waits for the end of a payment that started while the request was loading', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  // Bypasses the popup queue, so that only `waitForPurchaseEnd` can hold the popup back here.
  MainStackStore.setHasStayedSinceFriendLink(() => true);
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data: boram });
  const modal = { friendId: 'boram', setFriendId: jest.fn(), showWelcomeCouponModal: false };
  // The effect calls `waitForPurchaseEnd` only after the response has come, so a flag set before
  // rendering counts just like one set during the request.
  OrderStore.setIsPaymentInProgress(true);
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  await act(async () => {});
  expect(screen.queryByText('이보람')).toBeNull();
  act(() => OrderStore.setIsPaymentInProgress(false));
  // Allows five seconds instead of the default one, because the popup appears only once the wait
  // for the purchase has ended.
  await screen.findByText('이보람', {}, { timeout: 5000 });
});

test("ignores the user's own invitation link", async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const getUserBasicInfo = jest.spyOn(BackendApis, 'getUserBasicInfo');
  // A valid user without relation flags would open the popup, so only the comparison of `friendId`
  // with the user's own id keeps it shut.
  getUserBasicInfo.mockResolvedValue({ status: 200, data: { _id: 'me', userName: '김주미' } });
  const setFriendId = jest.fn();
  const modal = { friendId: 'me', setFriendId, showWelcomeCouponModal: false };
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  expect(setFriendId).toHaveBeenCalledWith('');
  expect(screen.queryByText('친구 수락')).toBeNull();
});

test('opens only after the welcome coupon has been closed', async () => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const getUserBasicInfo = jest.spyOn(BackendApis, 'getUserBasicInfo');
  getUserBasicInfo.mockResolvedValue({ status: 200, data: boram });
  const modal = { friendId: 'boram', setFriendId: jest.fn() };
  const renderModal = (isCouponShown: boolean) =>
    openScreen({
      Home: () => <FriendRequestModal {...modal} showWelcomeCouponModal={isCouponShown} />,
    });
  await renderModal(true);
  // While the coupon flag is true the effect returns before its request, so the friend isn't even
  // loaded.
  expect(getUserBasicInfo).not.toHaveBeenCalled();
  // Removes the first tree, so that the second one mounts anew with the flag off and nothing is
  // found twice.
  screen.unmount();
  await renderModal(false);
  await screen.findByText('이보람');
});

test.each([
  ['is already a friend of the inviter', { isFriend: true }],
  ['has already sent the inviter a request', { isRequestee: true }],
])("doesn't open if the user %s", async (_label, relation) => {
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const data = { ...boram, ...relation };
  jest.spyOn(BackendApis, 'getUserBasicInfo').mockResolvedValue({ status: 200, data });
  const setFriendId = jest.fn();
  const modal = { friendId: 'boram', setFriendId, showWelcomeCouponModal: false };
  await openScreen({ Home: () => <FriendRequestModal {...modal} /> });
  // The decision falls only after the response, hence the wait. Once `setFriendId` has been
  // called, the missing button proves that the popup was skipped and isn't merely late.
  await waitFor(() => expect(setFriendId).toHaveBeenCalledWith(''));
  expect(screen.queryByText('친구 수락')).toBeNull();
});

test.each([
  ['the only common friend', ['seojun'], '박서준님과 함께 아는 사이예요.'],
  [
    'two common friends, but no stranger',
    ['seojun', 'daon', 'stranger'],
    '박서준, 정다온 등 2명과 함께 아는 사이예요.',
  ],
])('the profile mentions %s', async (_label, friendIds, text) => {
  // Only people in both lists count as common friends. `jiwoo` isn't among the friends of the
  // profile's owner, and `stranger` isn't among the user's, so neither is mentioned.
  UserStore.setFriendsInfo([
    { _id: 'seojun', userName: '박서준' },
    { _id: 'daon', userName: '정다온' },
    { _id: 'jiwoo', userName: '한지우' },
  ]);
  UserStore.setPressedProfile(boram);
  jest
    .spyOn(BackendApis, 'getUserBasicSocialInfo')
    .mockResolvedValue({ status: 200, data: { friendIds, reviewIds: ['a', 'b'] } });
  await openScreen({ Home: PersonalPageSheetContent });
  await act(async () => {});
  await screen.findByText(text);
  // The total includes strangers: the second case shows 3 friends here, although its sentence
  // above speaks of 2 common ones.
  screen.getByText(`친구 ${friendIds.length}명 리뷰 2개`);
});

test.each([
  [
    'accepts the friend request of that user',
    'friendRequesterIds',
    '이보람님의 친구 신청 수락하기!',
    'addFriend',
  ],
  [
    'does nothing if that user has already received a friend request',
    'friendRequesteeIds',
    '이보람님에게 친구 요청 보냄',
    'nothing',
  ],
  ['does nothing if that user is a friend', 'friendIds', '이보람님과 친구 사이예요!', 'nothing'],
  ['sends a friend request', 'none', '이보람님에게 친구 신청 보내기', 'postFriendRequest'],
])("the button on another user's profile %s", async (_label, list, ...button) => {
  const [text = '', method] = button;
  const requestSpies = (['addFriend', 'postFriendRequest'] as const).map((each) =>
    jest.spyOn(BackendApis, each).mockImplementation(async (id) => {
      requests.push(`${each} ${id}`);
      return { status: 200 };
    }),
  );
  // The spies above push into this array. They may be defined before it, because they run only
  // after the press.
  const requests: string[] = [];
  // Puts the other user into the relation list named by the case. The key `none` stands for no
  // relation, so the button offers a new request.
  UserStore.changeUserInfo({ _id: 'me', [list]: ['boram'] });
  UserStore.setPressedProfile(boram);
  // Without social info, the button has to get its text and action from the user's own lists.
  jest.spyOn(BackendApis, 'getUserBasicSocialInfo').mockResolvedValue(undefined);
  await openScreen({ Home: PersonalPageSheetContent });
  await press(text);
  expect(requests).toEqual(method === 'nothing' ? [] : [`${method} boram`]);
  // Puts the real methods back, so that the recorders of this case don't stay installed for the
  // next one.
  for (const call of requestSpies) call.mockRestore();
});

test('ignores a late response after the user has opened another profile', async () => {
  let respond = (_response: object) => {};
  jest
    .spyOn(BackendApis, 'getUserBasicSocialInfo')
    .mockReturnValueOnce(
      new Promise((resolve) => {
        // A promise runs its executor at once, so `respond` already holds the real resolver before
        // the screen opens.
        respond = resolve as typeof respond;
      }),
    )
    .mockResolvedValue(undefined);
  UserStore.setPressedProfile(boram);
  await openScreen({ Home: PersonalPageSheetContent });
  await act(async () => UserStore.setPressedProfile({ _id: 'seojun', userName: '박서준' }));
  // Answers the request for the first profile after the second one has been opened. If the answer
  // were merged into the pressed profile, the exact comparison below would find the extra lists.
  await act(async () => respond({ status: 200, data: { friendIds: ['daon'], reviewIds: [] } }));
  expect(UserStore.pressedProfile).toEqual({ _id: 'seojun', userName: '박서준' });
});

test("the user's own profile has a button that opens the profile editor", async () => {
  UserStore.changeUserInfo({ _id: 'boram' });
  UserStore.setPressedProfile(boram);
  // Starts from false, so that the true at the end can only come from the press.
  UserStore.setClosePersonalPageBottomSheet(false);
  await openScreen({ Home: PersonalPageSheetContent, EditProfile: null });
  await press('내 프로필 수정하기');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EditProfile');
  expect(UserStore.closePersonalPageBottomSheet).toBe(true);
});
