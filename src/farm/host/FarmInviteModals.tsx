import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PageSharer, PageSharing, ShareRequest } from '../../hosts/usePageSharing';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { Avatar } from '../../ui/Avatar';
import { Dialog } from '../../ui/Dialog';
import { ImageManager } from '../../ui/ImageManager';
import { resize } from '../../ui/resize';
import { Touchable } from '../../ui/Touchable';
import { farmSharing, invitationSaying } from './farmSharing';

export type FarmModal = 'quest' | 'friend' | 'puppy' | 'plant' | 'leftFriend';

interface Props {
  shown?: FarmModal;
  onClose: () => void;
  /** The reward of the day is on its way into the game. */
  onPaid: () => void;
  share: PageSharer['share'];
}

const mostFriends = 10;

const plain = {
  title: '[그로비오] 농작물을 키우면 집으로 보내드려요.',
  description: '원하는 농작물을 키우고 공짜로 받아보세요!',
};

/** The invitations that the page of the farming game asks for. */
export function FarmInviteModals({ shown, onClose, onPaid, share }: Props) {
  const { userName = '' } = UserStore.userInfo;
  const personal = {
    title: `[그로비오] ${userName}님의 그로비오 초대를 받아주세요.`,
    description: '그로비오 키우고 농작물 받으러 가기!',
  };
  const inPerson = invitationSaying(personal.title, personal.description);
  const { data: friends = [] } = useQuery({
    queryKey: ['farmFriends'],
    queryFn: async () => (await BackendApis.getGganbuList()) ?? [],
    enabled: shown === 'friend',
  });
  const { data: lastVisited = '' } = useQuery({
    queryKey: ['lastVisitedFarmer'],
    queryFn: async () => (await BackendApis.getLastVisitedGganbuId())?.data ?? '',
    enabled: shown === 'leftFriend',
  });
  const isFull = friends.length >= mostFriends;
  const invitation = (
    name: FarmModal,
    source: string,
    alt: string,
    text: string,
    request: ShareRequest,
    way: PageSharing,
  ) => (
    <Dialog
      buttons={[
        { text: '닫기', isQuiet: true },
        { text, onPress: () => share(request, way) },
      ]}
      onClose={onClose}
      title={alt}
      visible={shown === name}
    >
      <ImageManager source={source} style={styles.picture} />
    </Dialog>
  );
  return (
    <>
      <InviteQuest
        isShown={shown === 'quest'}
        onClose={onClose}
        onInvite={() =>
          share({ shareType: 'GrovioDailyInviteSecondVersion', ...personal }, inPerson)
        }
        onPaid={onPaid}
      />
      <Dialog
        buttons={
          isFull
            ? [{ text: '확인' }]
            : [
                { text: '닫기', isQuiet: true },
                {
                  text: '친구 초대하기',
                  onPress: () =>
                    share(
                      { shareType: 'GrovioGganbuInvite', ...personal },
                      invitationSaying(
                        `[그로비오] ${userName}님의 농장 친구가 되어보세요.`,
                        '친구랑 그로비오 같이 키우고 농작물 받으러 가기!',
                      ),
                    ),
                },
              ]
        }
        message={isFull ? '농장 친구가 꽉 찼어요.' : '친구랑 같이 키우면 더 빨리 자라요.'}
        onClose={onClose}
        title="농장 친구"
        visible={shown === 'friend'}
      />
      {invitation(
        'puppy',
        'invitePuppyModal',
        '바둑이 데려오기',
        '친구 초대하기',
        { shareType: 'GrovioPuppyInvite', ...plain },
        inPerson,
      )}
      {invitation(
        'plant',
        'GrovioChangePlantInviteModal',
        '작물 바꾸기',
        '공유하기',
        { shareType: 'GrovioChangePlantInvite', ...plain },
        inPerson,
      )}
      {invitation(
        'leftFriend',
        'GrovioLeftGganbuModalV2',
        '떠난 친구 부르기',
        '다시 부르기',
        {
          shareType: 'GrovioLeftGganbuInvite',
          title: '친구야! 다시 작물 같이 키우자~',
          description: '작물들이 너를 애타게 기다리고 있어',
          targetUserId: lastVisited,
        },
        farmSharing.leftFriend,
      )}
    </>
  );
}

interface QuestProps {
  isShown: boolean;
  onClose: () => void;
  onInvite: () => void;
  onPaid: () => void;
}

const badgeOf = (water?: number) =>
  water ? `GrovioDailyInviteReward${water}` : 'GrovioDailyInviteFert';

/** So many friends a day earn a reward. */
function InviteQuest({ isShown, onClose, onInvite, onPaid }: QuestProps) {
  const cache = useQueryClient();
  const isClaiming = useRef(false);
  const { data } = useQuery({
    queryKey: ['farmInvitations'],
    queryFn: async () => ({
      invited: (await BackendApis.getInviteList()) ?? [],
      canClaim: (await BackendApis.getLastClearedInviteQuestTime())?.buttonClickable === true,
      wanted: (await BackendApis.getDailyInviteInfo())?.dailyInviteInfo?.maxInviteCount ?? 3,
    }),
    enabled: isShown,
    staleTime: 0,
  });
  const { invited = [], canClaim = false, wanted = 3 } = data ?? {};
  const claim = async () => {
    if (isClaiming.current) return;
    isClaiming.current = true;
    const answer = await BackendApis.clearedInviteQuest();
    if (answer?.status === 200) {
      onPaid();
      // Until the backend says anew what is open, another press would ask twice.
      await cache.invalidateQueries({ queryKey: ['farmInvitations'] });
    } else alert('', '보상을 받지 못했어요. 잠시 후 다시 시도해주세요.', [{ text: '확인' }]);
    isClaiming.current = false;
  };
  const isComplete = invited.length >= wanted;
  const main = isComplete
    ? canClaim
      ? { text: '비료 받기', onPress: claim }
      : { text: '내일 또 만나요' }
    : { text: '친구 초대하기', onPress: onInvite };
  return (
    <Dialog
      buttons={[{ text: '닫기', isQuiet: true }, main]}
      message={`친구 ${wanted}명을 초대하면 비료를 받아요.`}
      onClose={onClose}
      title="오늘의 친구 초대"
      visible={isShown}
    >
      <View style={styles.slots}>
        {Array.from({ length: wanted }, (_, place) => {
          const friend = invited[place];
          return friend ? (
            <View key={place} style={styles.slot}>
              <Avatar
                size={56}
                source={resize(friend.userThumbnailUImageUri, 120)}
                style={styles.face}
              />
              <ImageManager source={badgeOf(friend.water)} style={styles.badge} />
            </View>
          ) : (
            <Touchable
              accessibilityLabel="친구 초대하기"
              key={place}
              onPress={onInvite}
              style={styles.slot}
            >
              <View style={styles.face} />
              <ImageManager source="GrovioDailyInviteReceivedReward" style={styles.badge} />
            </Touchable>
          );
        })}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 1.2, marginTop: 16 },
  slots: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 16,
    marginTop: 20,
  },
  slot: { alignItems: 'center', gap: 6 },
  face: { width: 56, height: 56, borderRadius: 28, backgroundColor: '#E8F5E0' },
  badge: { width: 56, height: 22 },
});
