/*
 * Draws the header of a timed browsing mission from two sources: the claim state passed in by the
 * parent and the seconds left in `MissionStore`. It runs no timer and starts no claim itself. As
 * an observer it renders again whenever the store's seconds change.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { MissionStore } from '../stores/MissionStore';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { RewardClaimBar } from './RewardClaimBar';
import type { RewardClaim } from './useRewardClaim';

/** Shows the remaining seconds, and then the outcome. If the reward was paid, a modal shows the outcome instead. */
export const BrowsingMissionTimerHeader = observer(function BrowsingMissionTimerHeader({
  quest,
  isSponsered = false,
}: {
  /**
   * As long as its `status` is empty, the countdown is shown.
   */
  quest: RewardClaim;
  isSponsered?: boolean;
}) {
  // 'failed' and 'already' show the claim bar, which gets `claim` through the spread. 'paid' makes
  // the expression `false`, so nothing is rendered.
  if (quest.status) return quest.status !== 'paid' && <RewardClaimBar {...quest} />;
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <BlackText fontSize={16} fontWeight="bold" text="미션" />
        <TextAtom
          color={ColorPalette.dealRed}
          fontSize={24}
          fontWeight="bold"
          style={styles.seconds}
          text={MissionStore.browsingMissionLeftSeconds}
        />
        <BlackText fontSize={16} fontWeight="bold" text="초! " />
        <TextAtom color={ColorPalette.gray60} fontSize={16} text="스크롤 하면 시간이 줄어요" />
      </View>
      {isSponsered && <TextAtom color={ColorPalette.gray60} fontSize={11} text="sponsored" />}
    </View>
  );
});

/**
 * `tabular-nums` gives all digits the same width, so the words beside the number don't shift with
 * every second.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 14,
    gap: 4,
    paddingLeft: 16,
    paddingRight: 12,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: ColorPalette.panel,
  },
  words: { flexDirection: 'row', flexShrink: 1, alignItems: 'center' },
  seconds: { marginHorizontal: 4, fontVariant: ['tabular-nums'] },
});
