/*
 * Shows the ways to invite others, new friends, friend requests and the friend list in one
 * scrolling list. The people come from `UserStore`, which the loaders fill, and the observer
 * renders again when it changes. Once the friend activities have come, an effect reports the
 * accepted ones to the backend as seen and removes outdated ones from the store. Invitations go
 * through a shared wrapper that delays the tap, logs it, sends guests to sign in and reports
 * failures.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { sdkKeys } from '../config/sdkKeys';
import { DynamicLinkUtils } from '../links/DynamicLinkUtils';
import { shareLinkByKakao } from '../links/kakaoSharing';
import { isShortLink } from '../links/shortLinkService';
import { useShareLinkMakers } from '../links/useShareLinkMakers';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { shareText } from '../platform/shareSheet';
import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { loadDeduplicated } from '../stores/sync/retryingLoader';
import { UserStore } from '../stores/UserStore';
import { requestPhoneBook } from '../stores/user/phoneBook';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useDebounce } from '../ui/hooks/useDebounce';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { ListHeader } from '../ui/lists/ListHeader';
import { ListStateView } from '../ui/lists/ListStateView';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { useLoadOnFocus } from '../ui/loading/useLoadOnFocus';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { FriendComponent } from './FriendComponent';
import { invitationText, logInvitationLink } from './friendInvitation';
import { filterCurrentActivities } from './friendship';

const record = (action: string) => BackendApis.recordEventLog('MyFriendScreen', action);

/** Uploads the user's contacts, if the user agrees. */
async function loadContacts(): Promise<'disagreed' | 'refused' | 'done'> {
  try {
    const contacts = await requestPhoneBook('friends', PermissionsUtils.checkContactsPermission);
    // A string instead of a list of contacts says why there are none. Only `disagreed` is kept
    // apart, because the caller then stays silent; other reasons end as `refused`.
    if (typeof contacts === 'string') return contacts === 'disagreed' ? contacts : 'refused';
    await UserStore.uploadUserContacts(contacts);
    return 'done';
  } catch {
    // An exception ends as `refused` too, whether it comes from reading the contacts or from the
    // upload.
    return 'refused';
  } finally {
    // Runs on each way out, early returns included. If the flag stayed true, returning to the app
    // wouldn't refresh the user's data.
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}

/**
 * Builds the three invitation rows and tells whether an invitation is being prepared, so that the
 * screen can cover itself meanwhile. The handlers contain only the sending; `invite` adds what
 * they have in common.
 */
function useInvitations() {
  const navigation = useAppNavigation();
  const links = useShareLinkMakers();
  const hasAttributionLinks = useIsBGroup('onelink');
  const [isBusy, run] = useOneAtATime();
  const debounce = useDebounce();
  const userId = UserStore.userInfo._id;

  const inviteByContacts = async () => {
    const outcome = await loadContacts();
    // The user may have left the screen during the dialogs or the upload. Then neither a
    // navigation nor an alert may interrupt what they are doing now.
    if (!navigation.isFocused()) return;
    if (outcome === 'done') {
      record('entered contactsScreen');
      return navigation.navigate('FindFriendsInContactsScreen');
    }
    record('failed to enter contactsScreen');
    // Someone who declined to send their contacts isn't asked for the permission. The alert below
    // is for the other failures and leads to the settings.
    if (outcome === 'disagreed') return;
    alert('', '연락처로 친구를 찾기 위해서는 연락처 접근 허용이 필요합니다.', [
      { text: '뒤로가기', style: 'cancel' },
      { text: '확인', onPress: () => openAppSettings() },
    ]);
  };
  const inviteByKakao = async () => {
    const link = await links.createDynamicFriendLink({ userId, linkType: 'kakaoLink' });
    if (!navigation.isFocused()) return;
    // The Kakao message template works only with short links, so other links are shared as text.
    if (hasAttributionLinks || !isShortLink(link))
      return shareText(`[주미보] 친구 초대 링크! 링크를 눌러 바로 초대해보세요!\n링크: ${link}`);
    // Logged only on the way through the Kakao template; the text fallback above returns before
    // this.
    logInvitationLink('friendInvite', 'kakaoLink');
    const { userImageUri } = UserStore.userInfo;
    await shareLinkByKakao({
      link,
      templateId: sdkKeys.kakaoFriendMessage,
      extraArgs: {
        zumivoUserId: userId,
        userImageUri,
        zumivoLinkImageUri: userImageUri,
        shareType: 'friendInvite',
      },
    });
  };
  const inviteByLink = async () => {
    const link = await DynamicLinkUtils.createDynamicFriendLink({ userId });
    if (!navigation.isFocused()) return;
    // Logs before the share sheet opens, so an invitation counts even if the user then closes the
    // sheet.
    logInvitationLink('friendInvite_message', 'dynamicLink');
    await shareText(invitationText(link));
  };

  const failed = () => alert('', '초대에 실패했어요. 잠시 후 다시 시도해주세요.');
  // Wraps a sender into a press handler. Without an `action`, nothing is logged for the tap.
  const invite = (send: () => Promise<unknown>, action?: string) => () =>
    debounce(() => {
      // Comes before the check for guests, so their taps are logged as well.
      if (action) record(action);
      // Most invitations contain the user's name, so guests have to sign in first.
      if (UserStore.userInfo.needsLogin)
        return navigation.navigate('MainBMyInfoScreen', { origin: 'friendFeed' });
      // Catches what `send` rejects with, such as a link that couldn't be created, and shows one
      // common alert. `inviteByContacts` mostly avoids this, because `loadContacts` turns its
      // failures into outcomes.
      run(send).catch(failed);
    }, 500);
  // `as const` keeps each row a tuple of icon, text and handler, so that destructuring in the
  // screen gives each part its own type. The Kakao row has no action to log in the group that
  // shares other links.
  return {
    isBusy,
    invitationOptions: [
      ['PhoneBook', '연락처로 친구 찾기', invite(inviteByContacts, 'clicked contactsScreen')],
      [
        'Kakao',
        '카카오톡으로 친구 찾기',
        invite(inviteByKakao, hasAttributionLinks ? undefined : 'clicked kakao invitation'),
      ],
      ['Share', '링크공유로 친구 찾기', invite(inviteByLink, 'clicked link invitation')],
    ] as const,
  };
}

/**
 * Skips the request if the store already has activities, for instance from the sign-in. An empty
 * store may mean not loaded or no activities, so both cases load.
 */
const loadMissingActivities = async () =>
  UserStore.friendActivities.length > 0 || loadDeduplicated(UserStore.loadFriendActivities);

const Gap = () => <View style={styles.gap} />;
const EmptyText = ({ text }: { text: string }) => (
  <View style={styles.nobody}>
    <GrayText dark text={text} />
  </View>
);

export const FriendScreen = observer(function FriendScreen() {
  const { isBusy, invitationOptions } = useInvitations();
  const list = useRestList({
    queryKey: ['friends'],
    getStoredItems: () => UserStore.friendsInfo,
    // Returns no items itself, because `loadFriendsInfo` puts the friends into the store, where
    // `getStoredItems` finds them. If it reports no success, the result is `undefined` instead of
    // a page.
    load: async () => {
      if (!(await UserStore.loadFriendsInfo())) return undefined;
      const loaded = new Set(UserStore.friendsInfo.map(({ _id }) => _id));
      // Compares the ids of all friends with the loaded ones. With ids a, b and c but only a and b
      // loaded, c is missing and `next` is 1; once c has come, `next` is `undefined` and the list
      // ends. The 1 is only a marker, since `load` takes no page number.
      const hasMore = UserStore.userInfo.friendIds?.some((id) => !loaded.has(id));
      return { items: [], next: hasMore ? 1 : undefined };
    },
  });
  const { items = [], state } = list;
  const activities = useLoadOnFocus(loadMissingActivities, UserStore.loadFriendActivities);
  // Filters on each render too, because the store can hold outdated activities until the effect
  // below has removed them.
  const friendActivities = filterCurrentActivities(UserStore.friendActivities);

  const areActivitiesLoaded = activities.state === 'came';
  // Depends only on the flag, so it runs when the activities have come and not again after each
  // change of the store.
  useEffect(() => {
    if (!areActivitiesLoaded) return;
    // Reads the unfiltered store, so that outdated activities are confirmed as well. This has to
    // happen before the store is trimmed below: an unconfirmed friend from long ago is reported
    // here and then disappears.
    const unconfirmed = UserStore.friendActivities.filter(
      ({ type, confirmedAt }) => type === 'friend-accepted' && !confirmedAt,
    );
    BackendApis.confirmNewFriends(unconfirmed.map(({ transactorInfo }) => transactorInfo._id));
    UserStore.setFriendActivities(filterCurrentActivities(UserStore.friendActivities));
  }, [areActivitiesLoaded]);

  const newFriends = friendActivities.filter(({ type }) => type === 'friend-accepted');
  const requests = friendActivities.filter(({ type }) => type === 'friend-requested');
  // Sorts a copy, because `sort` would reorder the list's own array in place. Comparing the
  // strings directly puts Hangul names in alphabetical order: 박서준, 이보람, 정다온.
  const friends = [...items].sort((a, b) => (a.userName < b.userName ? -1 : 1));
  // Headers and people are rows of the same list, so that everything scrolls together. The
  // prefixes `new` and `request` keep the keys distinct if the same id appears in several
  // sections. The text for no requests appears only after the activities have come; until then a
  // loading or retry view takes its place, so that a failed request doesn't look like an empty
  // list.
  const rows = [
    {
      key: 'new-friends',
      element: (
        <>
          {invitationOptions.map(([icon, text, onPress]) => (
            <Touchable key={icon} onPress={onPress} style={styles.way}>
              <ImageManager size={20} source={icon} />
              <BlackText fontSize={15} text={text} />
            </Touchable>
          ))}
          <Gap />
          {newFriends.length > 0 && <ListHeader border={false} more={false} title="새 친구" />}
        </>
      ),
    },
    ...newFriends.map((item) => ({
      key: `new ${item._id}`,
      element: <FriendComponent item={item} newFriend />,
    })),
    {
      key: 'friend-requests',
      element: (
        <>
          {newFriends.length > 0 && <Gap />}
          <ListHeader border={false} more={false} title="친구 요청" />
          {!requests.length &&
            (areActivitiesLoaded ? (
              <EmptyText text="현재 친구 요청이 없어요." />
            ) : (
              <ListStateView
                count={1}
                hasFailed
                isLoading={activities.state === 'awaited'}
                onRetry={activities.load}
              />
            ))}
        </>
      ),
    },
    ...requests.map((item) => ({
      key: `request ${item._id}`,
      element: <FriendComponent item={item} requestedFriend />,
    })),
    {
      key: 'my-friends',
      element: (
        <>
          <Gap />
          <ListHeader border={false} more={false} title="친구 목록" />
          {!friends.length && state === 'end' && <EmptyText text="아직 친구가 없어요." />}
        </>
      ),
    },
    ...friends.map((item) => ({
      key: item._id,
      element: <FriendComponent item={item} />,
    })),
  ];
  // The footer shows the state of the friend list only. Its `count` is at least 3, because the
  // three header rows are there even without any friends.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="내 친구" />
      <NonRecyclingList
        data={rows}
        ListFooterComponent={<ListStateView {...listStatePropsOf(list)} count={rows.length} />}
        onEndReached={list.loadMore}
        renderItem={({ item }) => item.element}
      />
      {isBusy && <FullPageLoading />}
    </View>
  );
});

/**
 * Rows have a minimum height instead of a fixed one, so they can grow with larger text.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
  },
  gap: { height: 8, backgroundColor: ColorPalette.gray10 },
  nobody: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
});
