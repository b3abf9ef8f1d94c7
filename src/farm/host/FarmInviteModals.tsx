import { useQuery, useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { sdkKeys } from '../../config/sdkKeys';
import type { PageSharer } from '../../hosts/usePageSharing';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { unwrap } from '../../net/unwrap';
import { alert } from '../../platform/dialogs';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ListStateView } from '../../ui/lists/ListStateView';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { Avatar } from '../../ui/pictures/Avatar';
import { avatarPropsOf } from '../../ui/pictures/avatarPropsOf';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { createInvitationConfig, farmShareConfigs } from './farmShareConfigs';

export type FarmInviteModalName = 'quest' | 'friend' | 'puppy' | 'plant' | 'leftFriend';

interface Props {
  openModal?: FarmInviteModalName;
  onClose: () => void;
  onRewarded: () => void;
  sharing: PageSharer;
}

export function FarmInviteModals({ openModal, onClose, onRewarded, sharing }: Props) {
  const modal = (name: FarmInviteModalName) => ({
    showModal: openModal === name,
    onClose,
    sharing,
  });
  return (
    <>
      <GrovioInviteQuestModal {...modal('quest')} onRewarded={onRewarded} />
      <GrovioGganbuInviteModal {...modal('friend')} />
      <GrovioPuppyInviteModal {...modal('puppy')} />
      <GrovioChangePlantInviteModal {...modal('plant')} />
      <GrovioLeftGganbuInviteModal {...modal('leftFriend')} />
    </>
  );
}

interface ModalProps extends Pick<Props, 'onClose' | 'sharing'> {
  showModal: boolean;
}

interface PictureButton {
  source: PictureName;
  label: string;
  /** `undefined` disables the button. */
  onPress?: () => void;
}

const inviteFriend = { source: 'InviteFriendButton', label: '친구 초대하기' } as const;

interface InvitationProps extends Omit<ModalProps, 'sharing'> {
  name: string;
  button?: PictureButton;
  children: ReactNode;
}

const Invitation = ({ name, showModal, onClose, button, children }: InvitationProps) => (
  <CenteredModal
    hasCloseButton
    closeOnTapOutside={false}
    name={name}
    onClose={onClose}
    style={styles.card}
    visible={showModal}
    width={300}
  >
    {(close) => (
      <>
        {children}
        {button && (
          <Touchable
            accessibilityLabel={button.label}
            disabled={!button.onPress}
            onPress={() => close(button.onPress)}
          >
            <ImageManager source={button.source} style={styles.button} />
          </Touchable>
        )}
      </>
    )}
  </CenteredModal>
);

function createPersonalInvitation() {
  const title = `[그로비오] ${UserStore.userInfo.userName ?? ''}님의 그로비오 초대를 받아주세요.`;
  const description = '그로비오 키우고 농작물 받으러 가기!';
  return {
    preview: { title, description, imageUrl: pictureUrls.farmLink },
    shareConfig: createInvitationConfig(title, description),
  };
}

const plainPreview = {
  title: '[그로비오] 농작물을 키우면 집으로 보내드려요.',
  description: '원하는 농작물을 키우고 공짜로 받아보세요!',
  imageUrl: pictureUrls.farmLink,
};

/** Throws after a failure, so that the modal doesn't show an empty list. */
async function unwrapList<Entry extends object>(request: Promise<readonly Entry[] | undefined>) {
  const entries = onlyRecords(await request);
  if (!entries) throw new Error('The list could not be loaded.');
  return entries;
}

const maxFriends = 10;

function GrovioGganbuInviteModal({ sharing, ...modalProps }: ModalProps) {
  const { data: friends = [] } = useQuery({
    queryKey: ['farmFriends', UserStore.userInfo._id],
    queryFn: () => unwrapList(BackendApis.getGganbuList()),
    enabled: modalProps.showModal,
  });
  const isFull = friends.length >= maxFriends;
  const invite = () =>
    sharing.share(
      {
        shareType: 'GrovioGganbuInvite',
        ...createPersonalInvitation().preview,
        imageUrl: pictureUrls.farmFriend,
      },
      createInvitationConfig(
        `[그로비오] ${UserStore.userInfo.userName ?? ''}님의 농장 친구가 되어보세요.`,
        '친구랑 그로비오 같이 키우고 농작물 받으러 가기!',
      ),
    );
  return (
    <Invitation
      {...modalProps}
      button={isFull ? undefined : { ...inviteFriend, onPress: invite }}
      name="농장 친구"
    >
      <RemotePicture
        alt="친구랑 같이 키워요. 농장 친구 초대"
        style={styles.friends}
        uri={resize(pictureUrls.farmFriend, 600)}
      />
      {isFull && <BlackText style={styles.full} text="농장 친구가 꽉 찼어요." />}
    </Invitation>
  );
}

interface PictureProps extends Omit<InvitationProps, 'children'> {
  source: PictureName;
  altText: string;
}

const PictureInvitation = ({ source, altText, ...invitation }: PictureProps) => (
  <Invitation {...invitation}>
    <ImageManager alt={altText} source={source} style={styles.picture} />
  </Invitation>
);

const GrovioPuppyInviteModal = ({ sharing, ...modalProps }: ModalProps) => (
  <PictureInvitation
    {...modalProps}
    button={{
      source: 'invitePuppyButton',
      label: '강아지 초대하기',
      onPress: () =>
        sharing.share(
          { shareType: 'GrovioPuppyInvite', ...plainPreview },
          createPersonalInvitation().shareConfig,
        ),
    }}
    name="바둑이 데려오기"
    source="invitePuppyModal"
    altText="바둑이를 초대해요. 농장에 행운을 물어다 줘요"
  />
);

const GrovioChangePlantInviteModal = ({ sharing, ...modalProps }: ModalProps) => (
  <PictureInvitation
    {...modalProps}
    button={{
      ...inviteFriend,
      onPress: () =>
        sharing.share(
          { shareType: 'GrovioChangePlantInvite', ...plainPreview },
          createPersonalInvitation().shareConfig,
        ),
    }}
    name="작물 바꾸기"
    source="GrovioChangePlantInviteModal"
    altText="농작물을 바꿔볼까요? 친구를 초대하면 바꿀 수 있어요"
  />
);

function GrovioLeftGganbuInviteModal({ sharing, ...modalProps }: ModalProps) {
  const friend = useQuery({
    queryKey: ['lastVisitedFarmer', UserStore.userInfo._id],
    queryFn: async () => (await BackendApis.getLastVisitedGganbuId())?.data ?? '',
    enabled: modalProps.showModal,
  });
  const inviteBack = async () => {
    // Waits for the friend's id if the user taps before it has loaded.
    const { data } = friend.isFetching ? await friend.refetch({ cancelRefetch: false }) : friend;
    sharing.kakaoShare(
      {
        shareType: 'GrovioLeftGganbuInvite',
        title: '친구야! 다시 작물 같이 키우자~',
        description: '작물들이 너를 애타게 기다리고 있어',
        imageUrl: pictureUrls.farmLink,
        templateId: sdkKeys.kakaoFarmFriendMessage,
        targetUserId: data ?? '',
      },
      farmShareConfigs.leftFriend,
    );
  };
  return (
    <PictureInvitation
      {...modalProps}
      button={{
        source: 'GrovioleftGganbuInviteButtonV2',
        label: '다시 초대하기',
        onPress: inviteBack,
      }}
      name="떠난 친구 부르기"
      source="GrovioLeftGganbuModalV2"
      altText="친구가 기다리고 있어요. 다시 함께 키워볼까요?"
    />
  );
}

const getBadge = (water?: number) =>
  (water ? `GrovioDailyInviteReward${water}` : 'GrovioDailyInviteFert') as PictureName;

function GrovioInviteQuestModal({
  sharing,
  onRewarded,
  ...modalProps
}: ModalProps & Pick<Props, 'onRewarded'>) {
  const cache = useQueryClient();
  const isClaiming = useRef(false);
  const invite = () => {
    const { preview, shareConfig } = createPersonalInvitation();
    return sharing.share({ shareType: 'GrovioDailyInviteSecondVersion', ...preview }, shareConfig);
  };
  const queryKey = ['farmInvitations', UserStore.userInfo._id];
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey,
    queryFn: async () => ({
      invited: await unwrapList(BackendApis.getInviteList()),
      canClaim:
        (await unwrap(BackendApis.getLastClearedInviteQuestTime())).buttonClickable === true,
      maxCount: (await BackendApis.getDailyInviteInfo())?.dailyInviteInfo?.maxInviteCount ?? 3,
    }),
    enabled: modalProps.showModal,
    staleTime: 0,
  });
  const { invited = [], canClaim = false, maxCount = 3 } = data ?? {};
  const claim = async () => {
    if (isClaiming.current) return;
    isClaiming.current = true;
    const response = await BackendApis.clearedInviteQuest();
    if (response?.status === 200) {
      onRewarded();
      // Hides the claimed reward at once, because a reopened modal shows cached data until the refetch completes.
      cache.setQueryData(queryKey, data && { ...data, canClaim: false });
    } else if (!response) showOutcomeUnknown('보상을 받았는지');
    else alert('', '보상을 받지 못했어요. 잠시 후 다시 시도해주세요.');
    isClaiming.current = false;
  };
  const isComplete = invited.length >= maxCount;
  const reward: PictureButton = canClaim
    ? { source: 'GrovioDailyInviteGiveFertButton', label: '비료 받기', onPress: claim }
    : { source: 'GrovioDailyInviteComeTommorowButton', label: '내일 또 만나요' };
  return (
    <Invitation
      {...modalProps}
      button={isComplete ? reward : { ...inviteFriend, onPress: invite }}
      name="오늘의 친구 초대"
    >
      <Heading style={styles.title} text="오늘의 친구 초대" />
      <BlackText style={styles.wanted} text={`친구 ${maxCount}명을 초대하면 비료를 받아요.`} />
      <View style={styles.slots}>
        {!data && (
          <ListStateView count={1} hasFailed={isError} isLoading={isFetching} onRetry={refetch} />
        )}
        {Array.from({ length: data ? maxCount : 0 }, (_, index) => {
          const friend = invited[index];
          return friend ? (
            <View key={index} style={styles.slot}>
              <Avatar
                size={56}
                {...avatarPropsOf(friend.userThumbnailUImageUri, false, 56)}
                style={styles.face}
              />
              <ImageManager source={getBadge(friend.water)} style={styles.badge} />
            </View>
          ) : (
            <Touchable
              accessibilityLabel="친구 초대하기"
              key={index}
              onPress={invite}
              style={styles.slot}
            >
              <RemotePicture style={styles.face} uri={pictureUrls.farmEmptySlot} />
              <ImageManager source="GrovioDailyInviteReceivedReward" style={styles.badge} />
            </Touchable>
          );
        })}
      </View>
    </Invitation>
  );
}

const styles = StyleSheet.create({
  // The background color of the bundled images.
  card: { alignItems: 'center', paddingBottom: 20, backgroundColor: '#E6F4D3' },
  // The button overlaps the empty bottom of the image.
  picture: { width: 300, height: 360, marginBottom: -56 },
  button: { width: 240, height: 52 },
  friends: { width: 300, height: 300, marginBottom: 16 },
  full: { fontWeight: 'bold' },
  title: { marginTop: 32 },
  wanted: { marginTop: 8 },
  slots: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 16,
    marginVertical: 20,
  },
  slot: { alignItems: 'center', gap: 6 },
  face: { width: 56, height: 56, borderRadius: 28, backgroundColor: '#E8F5E0' },
  badge: { width: 56, height: 22 },
});
