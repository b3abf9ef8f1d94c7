import { StyleSheet, View } from 'react-native';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { timeFormatterV2 } from '../../text/timeFormatterV2';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Avatar } from '../../ui/pictures/Avatar';
import { AvatarGroup } from '../../ui/pictures/AvatarGroup';
import { avatarPropsOf } from '../../ui/pictures/avatarPropsOf';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';
import { Timer } from '../../ui/timers/Timer';
import { type FeedItemInfo, FeedProductSummary } from './FeedProductSummary';

/** A team that still needs members. */
export interface TeamPurchaseFeedEntry {
  _id: string;
  type: string;
  itemInfo: FeedItemInfo;
  teamPurchasePrice?: number;
  individualPurchasePrice?: number;
  /** The creator of the team is first. */
  membersInfo: { userId: string; userImageUri?: string }[];
  teamDealThreshold: number;
  restartedAt?: string;
  createdAt: string;
}

interface Props {
  item: TeamPurchaseFeedEntry;
  enteringComponent?: string;
  type?: string | null;
  isFrom: string;
}

const removeFromFeed = (teamDealId: string) =>
  UserStore.setGeneralTotalFeedsABtest(
    UserStore.generalTotalFeedsABtest.filter(({ _id }) => _id !== teamDealId),
  );

/** Shows a team that still needs members. A tap opens the product, where the user can join the team. */
export function ImminentComponent({
  item,
  enteringComponent = 'Imminent_ImminentGatherScreen',
  type = null,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const { _id, itemInfo, membersInfo, teamDealThreshold = 2 } = item;
  const missingCount = teamDealThreshold - membersInfo.length;
  return (
    <Touchable
      onPress={() =>
        openLegacyItem(navigation, {
          itemId: itemInfo._id,
          teamDealId: _id,
          invitorId: membersInfo[0]?.userId,
          enteringComponent,
          type,
          isFrom,
        })
      }
      style={styles.card}
    >
      <View style={styles.picture}>
        <RemotePicture style={StyleSheet.absoluteFill} uri={resize(itemInfo.itemImageUri, 360)} />
        <View style={styles.band}>
          <Timer
            endedAt={getGatheringEndTime(item)}
            onEnded={() => removeFromFeed(_id)}
            render={({ leftTimes }) => (
              <WhiteText
                fontSize={12}
                fontWeight="bold"
                style={styles.time}
                text={timeFormatterV2(Math.max(leftTimes, 0), 1000)}
              />
            )}
          />
        </View>
      </View>
      <View style={styles.words}>
        <FeedProductSummary
          item={{
            ...itemInfo,
            teamPurchasePrice: itemInfo.teamPurchasePrice || item.teamPurchasePrice,
            individualPurchasePrice:
              itemInfo.individualPurchasePrice || item.individualPurchasePrice,
          }}
          minShownBuyers={10}
        />
        <View style={styles.members}>
          <BlackText fontWeight="bold" text={`남은 인원 ${missingCount}명`} />
          <AvatarGroup max={5} spacing={12}>
            {membersInfo.map(({ userId, userImageUri }) => (
              <Avatar key={userId} size={24} {...avatarPropsOf(userImageUri)} />
            ))}
          </AvatarGroup>
        </View>
      </View>
    </Touchable>
  );
}

export const ImminentSkeleton = () => (
  <View style={styles.card}>
    <View style={styles.picture} />
    <View style={styles.words}>
      <View style={[styles.bar, { width: 160, height: 24 }]} />
      <View style={[styles.bar, { width: '70%', height: 16 }]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 15,
    minHeight: 175,
    padding: 16,
    backgroundColor: ColorPalette.white,
  },
  picture: {
    width: 135,
    height: 135,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: ColorPalette.ground,
  },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000088',
  },
  time: { fontVariant: ['tabular-nums'] },
  words: { flex: 1, gap: 12 },
  members: { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 28 },
  bar: { borderRadius: 4, backgroundColor: ColorPalette.ground },
});
