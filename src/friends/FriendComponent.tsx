import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { Friend, FriendActivity, UserWithFriendStatus } from '../net/endpoints/friends';
import { alert } from '../platform/dialogs';
import type { PressedProfile } from '../stores/PressedProfile';
import { UserStore } from '../stores/UserStore';
import type { UserRelation } from '../stores/user/relations';
import { BasicButton } from '../ui/buttons/BasicButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { DoubleProfileImage } from '../ui/pictures/DoubleProfileImage';
import { ProfileImageWithName } from '../ui/pictures/ProfileImageWithName';
import { GrayText } from '../ui/text/GrayText';
import {
  acceptFriend,
  deleteFriend,
  getRelation,
  rejectFriend,
  sendFriendRequest,
} from './friendship';

const maxNameLength = 10;
const shortName = (name = '') =>
  name.length > maxNameLength ? `${name.slice(0, maxNameLength)}..` : name;
const isCurrentUser = (id?: string) => id === UserStore.userInfo._id;

function RequestRow({ item }: { item: FriendActivity }) {
  const { userName, userImageUri } = item.transactorInfo;
  return (
    <View style={styles.highRow}>
      <ProfileImageWithName isFrom="FriendsFeed" userImageUri={userImageUri} userName={userName} />
      <View style={styles.buttons}>
        {item.acceptedQueue ? (
          <BasicButton small text="친구 수락됨" />
        ) : (
          <>
            <BasicButton
              accessibilityLabel={`${userName}님의 친구 요청 삭제`}
              onPress={() => rejectFriend(item.transactorInfo)}
              small
              text="삭제"
            />
            <BasicButton
              accessibilityLabel={`${userName}님의 친구 요청 수락`}
              onPress={() => acceptFriend(item.transactorInfo)}
              red
              small
              text="친구 수락"
            />
          </>
        )}
      </View>
    </View>
  );
}

const searchButtons: Partial<
  Record<UserRelation, { text: string; red?: boolean; run?: (user: Friend) => unknown }>
> = {
  asked: { text: '친구 수락', red: true, run: acceptFriend },
  invited: { text: '요청 보냄' },
  none: { text: '친구 추가', red: true, run: sendFriendRequest },
};

const SearchRow = observer(
  ({ item }: { item: UserWithFriendStatus & { phoneNumber?: string } }) => {
    const button = isCurrentUser(item._id) ? undefined : searchButtons[getRelation(item._id)];
    const { run } = button ?? {};
    return (
      <View style={styles.highRow}>
        <ProfileImageWithName
          isFrom="FriendsFeed"
          phoneNumber={item.phoneNumber}
          userImageUri={item.userImageUri}
          userName={item.userName}
        />
        {button && (
          <BasicButton
            accessibilityLabel={`${item.userName} ${button.text}`}
            onPress={run && (() => run(item))}
            red={button.red}
            small
            text={button.text}
          />
        )}
      </View>
    );
  },
);

const confirmDelete = (friend: Friend) =>
  alert('Zumivo 친구 알림', '친구를 삭제하시겠어요?', [
    { text: '확인', onPress: () => deleteFriend(friend) },
    { text: '취소', style: 'cancel' },
  ]);

const FriendRow = ({ item }: { item: Friend }) => (
  <Touchable
    accessibilityActions={[{ name: 'longpress', label: '친구 삭제' }]}
    accessibilityHint="길게 누르면 친구를 삭제할 수 있어요"
    activeOpacity={1}
    onAccessibilityAction={() => confirmDelete(item)}
    onLongPress={() => confirmDelete(item)}
    onPress={() => {}}
    style={styles.row}
  >
    <ProfileImageWithName userImageUri={item.userImageUri} userName={item.userName} />
  </Touchable>
);

function commonFriendsText([first, second, ...otherFriends]: readonly Friend[]) {
  if (!second) return `${first?.userName}님과 함께 아는 사이예요.`;
  const names = [first, second].map((friend) => shortName(friend?.userName)).join(', ');
  return `${names} 등 ${otherFriends.length + 2}명과 함께 아는 사이예요.`;
}

const Profile = observer(function Profile({
  item,
  needsPrivacyProtection,
}: {
  item: Partial<PressedProfile>;
  needsPrivacyProtection?: boolean;
}) {
  const navigation = useAppNavigation();
  const { _id = '', userName = '', mutualFriendsInfo = [] } = item;
  const user: Friend = { ...item, _id, userName };
  const name = shortName(userName);
  const actions: Record<UserRelation, { text: string; run?: () => unknown }> = {
    asked: { text: `${name}님의 친구 신청 수락하기!`, run: () => acceptFriend(user) },
    invited: { text: `${name}님에게 친구 요청 보냄` },
    friend: { text: `${name}님과 친구 사이예요!` },
    none: { text: `${name}님에게 친구 신청 보내기`, run: () => sendFriendRequest(user) },
  };
  const editProfile = () => {
    UserStore.setClosePersonalPageBottomSheet(true);
    navigation.navigate('EditProfile');
  };
  const { text, run } = isCurrentUser(_id)
    ? { text: '내 프로필 수정하기', run: editProfile }
    : actions[getRelation(_id)];
  return (
    <View style={styles.profile}>
      <ProfileImageWithName
        big
        myFriends={item.friendIds}
        myReviews={item.reviewIds}
        userImageUri={item.userImageUri}
        userName={userName}
      />
      <View style={styles.common}>
        {mutualFriendsInfo.length > 0 && !isCurrentUser(_id) && (
          <>
            <DoubleProfileImage
              membersInfo={mutualFriendsInfo}
              needsPrivacyProtection={needsPrivacyProtection}
              size={36}
            />
            <GrayText
              dark
              numberOfLines={2}
              style={styles.commonText}
              text={commonFriendsText(mutualFriendsInfo)}
            />
          </>
        )}
      </View>
      <BasicButton
        fontSize={16}
        fontWeight="bold"
        height={48}
        onPress={run}
        redText={Boolean(run) && !isCurrentUser(_id)}
        grayText={!run || isCurrentUser(_id)}
        text={text}
      />
    </View>
  );
});

interface Variants {
  /** A user who has sent a friend request. */
  requestedFriend: { item: FriendActivity };
  newFriend: { item: FriendActivity };
  search: { item: UserWithFriendStatus & { phoneNumber?: string } };
  /** A team member's full profile. */
  teamdeal: { item: Partial<PressedProfile>; needsPrivacyProtection?: boolean };
}
type Props =
  | { [Look in keyof Variants]: { [Flag in Look]: true } & Variants[Look] }[keyof Variants]
  | { item: Friend };

export function FriendComponent(props: Props) {
  if ('requestedFriend' in props) return <RequestRow item={props.item} />;
  if ('search' in props) return <SearchRow item={props.item} />;
  if ('teamdeal' in props)
    return <Profile item={props.item} needsPrivacyProtection={props.needsPrivacyProtection} />;
  if (!('newFriend' in props)) return <FriendRow item={props.item} />;
  const { userName, userImageUri } = props.item.transactorInfo;
  return (
    <View style={styles.row}>
      <ProfileImageWithName userImageUri={userImageUri} userName={userName} />
    </View>
  );
}

const line = {
  flexDirection: 'row',
  alignItems: 'center',
  paddingHorizontal: 16,
  backgroundColor: ColorPalette.white,
} as const;
const styles = StyleSheet.create({
  row: { ...line, minHeight: 48 },
  highRow: { ...line, justifyContent: 'space-between', gap: 12, minHeight: 72 },
  buttons: { flexDirection: 'row', gap: 8 },
  profile: { flex: 1, justifyContent: 'space-between', padding: 16, paddingTop: 0 },
  common: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 40,
  },
  commonText: { flexShrink: 1 },
});
