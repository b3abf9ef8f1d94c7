import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import type { Order, TeamDealInfo, TeamMember } from '../net/records/Order';
import { recordAnalyticsEvent } from '../platform/screenAnalytics';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Avatar } from '../ui/pictures/Avatar';
import { avatarPropsOf } from '../ui/pictures/avatarPropsOf';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { getMemberCount } from './getMemberCount';

/** If there are this many avatars or more, they are shown only after a tap. */
const largeTeam = 26;

const Slot = ({ member, size }: { member?: TeamMember; size: number }) =>
  member ? (
    <Avatar size={size} {...avatarPropsOf(member.userImageUri)} />
  ) : (
    <View style={[styles.empty, { width: size, height: size, borderRadius: size / 2 }]}>
      <ImageManager size={size > 24 ? 24 : 16} source="Question" />
    </View>
  );

function openProfile(member: TeamMember) {
  const { userId: _id } = member;
  const { userInfo, friendsInfo } = UserStore;
  recordAnalyticsEvent(`pressedProfileImage_${AppConfig.nodeEnv}`, {
    id: 1,
    item: 'team member component profile image',
  });
  UserStore.setPressedProfile({
    ...member,
    _id,
    isFriend:
      _id === userInfo._id ||
      Boolean(userInfo.friendIds?.includes(_id)) ||
      friendsInfo.some((friend) => friend._id === _id),
    isRequester: Boolean(userInfo.friendRequesterIds?.includes(_id)),
    isRequestee: Boolean(userInfo.friendRequesteeIds?.includes(_id)),
  });
  UserStore.setClosePersonalPageBottomSheet(false);
}

export const TeamDealMemberAvatars = observer(function TeamDealMemberAvatars({
  correspondingOrder,
}: {
  correspondingOrder: Pick<Order, 'teamDealInfo'>;
}) {
  const [isExpanded, setIsExpanded] = useState(false);
  const [fullTeam, setFullTeam] = useState<{ source?: TeamDealInfo; team: TeamDealInfo }>();
  const orderTeam = correspondingOrder.teamDealInfo;
  const team = fullTeam?.source === orderTeam ? fullTeam?.team : orderTeam;

  const { _id, userName, userImageUri } = UserStore.userInfo;
  const loadedMembers = team?.membersInfo ?? [];
  const members = loadedMembers.length ? loadedMembers : [{ userId: _id, userName, userImageUri }];
  const threshold = team?.teamDealThreshold ?? 2;
  const freeSlots = Math.max(threshold - members.length, 0);
  const slots: (TeamMember | undefined)[] = [...members, ...Array(freeSlots).fill(undefined)];
  const key = (member: TeamMember | undefined, index: number) => member?.userId ?? `free ${index}`;

  if (slots.length < largeTeam)
    return (
      <View style={styles.slots}>
        {slots.map((member, index) => (
          <Slot key={key(member, index)} member={member} size={48} />
        ))}
      </View>
    );

  const membersNum = getMemberCount(team);
  /** Shows or hides the avatars. Loads the full team if the order contains only the first members. */
  const toggle = async () => {
    setIsExpanded(!isExpanded);
    if (!team?._id || membersNum <= loadedMembers.length) return;
    const response = await BackendApis.getTeamDealMembersInfo(team._id);
    if (response?.status !== 200 || !response.data) return;
    const { length } = response.data.membersInfo;
    setFullTeam({ source: orderTeam, team: { ...response.data, membersNum: length } });
  };
  return (
    <View style={styles.large}>
      <BlackText text={`${Math.max(threshold, membersNum)}명 중 ${membersNum}명 모집 완료`} />
      <Touchable aria-expanded={isExpanded} onPress={toggle} style={styles.toggle}>
        <BlackText text={`참가 인원 ${isExpanded ? '닫기' : '보기'}`} />
      </Touchable>
      {isExpanded && (
        <View style={styles.slots}>
          {slots.map((member, index) => (
            <Touchable
              accessibilityLabel={member?.userName}
              key={key(member, index)}
              onPress={member && (() => openProfile(member))}
            >
              <Slot member={member} size={24} />
            </Touchable>
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  slots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: ColorPalette.border,
  },
  large: { alignItems: 'center', gap: 12 },
  toggle: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
  },
});
