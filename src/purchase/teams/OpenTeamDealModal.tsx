/*
 * Renders a centered card with the number of missing members, a countdown, the members' avatars
 * and a button to join. The parent owns the visibility and the end time; the modal keeps no state
 * of its own. The join callback is handed to the `close` function of `CenteredModal` instead of
 * being called directly, so the modal decides when it runs.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { TeamDealInfo } from '../../net/records/Order';
import { getTeamDealLeftTimeText } from '../../teams/gatheringWindow';
import { TeamDealMemberAvatars } from '../../teams/TeamDealMemberAvatars';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { Heading } from '../../ui/text/Heading';
import { RedText } from '../../ui/text/RedText';
import { TextAtom } from '../../ui/text/TextAtom';
import { Timer } from '../../ui/timers/Timer';

interface Props {
  showModal: boolean;
  team: TeamDealInfo;
  /**
   * A timestamp in milliseconds, not a duration.
   */
  endedAt: number;
  onClose: () => void;
  onPressJoinTeamDeal: () => void;
}

/** Shows the members and the remaining time of a team before the user joins it. */
export const OpenTeamDealModal = ({
  showModal,
  team,
  endedAt,
  onClose,
  onPressJoinTeamDeal,
}: Props) => (
  <CenteredModal
    backdropOpacity={0.33}
    name="팀구매"
    onClose={onClose}
    visible={showModal}
    width="80%"
  >
    {(close) => (
      <View style={styles.card}>
        <Heading text="팀구매" />
        <View style={styles.line}>
          <RedText text={`${Math.max(team.teamDealThreshold - team.membersInfo.length, 0)}명`} />
          <TextAtom color={ColorPalette.gray60} text=" 더 참여하면 배송 시작" />
        </View>
        <Timer
          endedAt={endedAt}
          intervalMs={100}
          render={({ leftTimes }) => (
            <TextAtom
              color={ColorPalette.gray60}
              style={styles.time}
              text={`남은 시간 : ${getTeamDealLeftTimeText(leftTimes)}`}
            />
          )}
        />
        <ScrollView
          contentContainerStyle={styles.members}
          nestedScrollEnabled
          style={styles.scroll}
        >
          <TeamDealMemberAvatars correspondingOrder={{ teamDealInfo: team }} />
        </ScrollView>
        <MainButton onPress={() => close(onPressJoinTeamDeal)} text="팀구매 참여하기" />
      </View>
    )}
  </CenteredModal>
);

/**
 * Digits of equal width keep the countdown from jittering while it updates every 100 ms. The
 * member list is as high as its content up to 240, and scrolls beyond that, so a large team can't
 * push the button off the card.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 10, padding: 20 },
  line: { flexDirection: 'row' },
  time: { fontVariant: ['tabular-nums'] },
  scroll: { alignSelf: 'stretch', flexGrow: 0, maxHeight: 240 },
  members: { paddingVertical: 8 },
});
