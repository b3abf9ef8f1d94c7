import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showLinkFailure } from '../links/pendingLink';
import { waitForPurchaseEnd } from '../links/waitForPurchaseEnd';
import { BackendApis } from '../net/BackendApis';
import { discardServerError } from '../net/discardServerError';
import type { UserWithFriendStatus } from '../net/endpoints/friends';
import { alert } from '../platform/dialogs';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { Touchable } from '../ui/buttons/Touchable';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ProfileImageWithName } from '../ui/pictures/ProfileImageWithName';
import { GrayText } from '../ui/text/GrayText';
import { Heading } from '../ui/text/Heading';
import { acceptFriend, applyBackendRelation, sendFriendRequest } from './friendship';

interface Props {
  /** Sender of the invitation link that the user has opened. */
  friendId: string;
  setFriendId: (friendId: string) => void;
  /** Whether a coupon popup is open, waiting or still loading. If so, the friend request waits. */
  showWelcomeCouponModal: boolean;
}

const confirm = [{ text: '확인', style: 'cancel' as const }];

/**
 * Asks the user whether to become friends with the sender of an invitation link. Opens at once if the user has just tapped
 * the link, otherwise in its turn, for example after a sign-in.
 */
export const FriendRequestModal = observer(function FriendRequestModal({
  friendId,
  setFriendId,
  showWelcomeCouponModal,
}: Props) {
  const [friend, setFriend] = useState<UserWithFriendStatus>();
  const [retryCount, setRetryCount] = useState(0);
  const { _id: currentUserId, needsLogin } = UserStore.userInfo;
  const shouldLoad = Boolean(friendId) && !showWelcomeCouponModal && !needsLogin;

  useEffect(() => {
    if (!shouldLoad) return;
    if (friendId === currentUserId) return setFriendId('');
    let isCurrent = true;
    AutoPopupStore.expect('friendRequest');
    const showInTurn = (show: () => void) =>
      MainStackStore.hasStayedSinceFriendLink()
        ? show()
        : AutoPopupStore.openInTurn('friendRequest', show);
    BackendApis.getUserBasicInfo(friendId).then(async (response) => {
      await waitForPurchaseEnd();
      if (!isCurrent) return;
      if (!discardServerError(response))
        return showInTurn(() =>
          showLinkFailure(
            () => setRetryCount(retryCount + 1),
            // If the user has opened another friend's link in the meantime, keeps the new `friendId`.
            () => isCurrent && setFriendId(''),
          ),
        );
      const user = response?.status === 200 && response.data?._id ? response.data : undefined;
      if (user) applyBackendRelation(user);
      // Nothing to confirm: no such user, already friends, or already requested.
      if (!user || user.isFriend || user.isRequestee) return setFriendId('');
      showInTurn(() => setFriend(user));
    });
    return () => {
      isCurrent = false;
      setFriend(undefined);
      AutoPopupStore.close('friendRequest');
    };
  }, [shouldLoad, friendId, currentUserId, setFriendId, retryCount]);

  if (!friend) return null;
  const { userName, isRequester } = friend;
  const accept = () =>
    isRequester
      ? acceptFriend(friend, () =>
          alert(
            '친구 추가 실패',
            '친구 요청 수락에 실패했어요. 잠시 후에 다시 시도해주세요.',
            confirm,
          ),
        )
      : sendFriendRequest(friend, () =>
          alert(
            '친구 요청 실패',
            `${userName}님에게 친구 요청 보내는 것에 실패했어요. 나중에 다시 시도해주세요.`,
            confirm,
          ),
        );
  return (
    <CenteredModal
      name="친구 요청"
      // Clears `friendId`, so that the same link can open the modal again.
      onClose={() => setFriendId('')}
      outlivesScreen
      visible
      width={280}
    >
      {(close) => (
        <View style={styles.card}>
          <Heading fontSize={20} text="친구 요청" />
          <View style={styles.lines}>
            <GrayText dark text="친구가 되면 팀구매, 후기 공유 등" />
            <GrayText dark text="주미보 내 활동을 공유할 수 있어요." />
          </View>
          <ProfileImageWithName userImageUri={friend.userImageUri} userName={userName} vertical />
          <View style={styles.buttons}>
            <BasicButton height={44} onPress={() => close(accept)} red text="친구 수락" />
            {!isRequester && (
              <Touchable onPress={() => close()} style={styles.reject}>
                <GrayText dark text="삭제" />
              </Touchable>
            )}
          </View>
        </View>
      )}
    </CenteredModal>
  );
});

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 20, padding: 24, paddingBottom: 12 },
  lines: { alignItems: 'center', gap: 4 },
  buttons: { alignSelf: 'stretch', gap: 4 },
  reject: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
