/*
 * Shows what a quest pays and counts down to its browsing reward, either while the user scrolls or
 * by the clock. The list below is a separate component, so its scroll events come in through the
 * `ref` handle: drags drive the scroll timer, and offsets decide whether the guide is hidden. When
 * the countdown reaches zero, the timer section claims the reward and shows the claim bar in place
 * of the countdown.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { addObjectParticle } from '../text/addObjectParticle';
import { ColorPalette } from '../ui/ColorPalette';
import { useInterval } from '../ui/hooks/useInterval';
import { SlideAnimation } from '../ui/pictures/SlideAnimation';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';
import { MissionBar } from './MissionBar';
import { RewardClaimBar } from './RewardClaimBar';
import { type RewardClaimResult, useRewardClaim } from './useRewardClaim';
import { useScrollTimer } from './useScrollTimer';

/** Callbacks for the list below the header. */
export interface QuestListEvents {
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  onScrollBeginDrag: () => void;
  onScrollEndDrag: () => void;
}

interface Props {
  timerSeconds?: number | string;
  /** Counts down while the user drags the list, and for a moment afterwards. */
  enabledScrollTimer?: boolean;
  enabledIntervalTimer?: boolean;
  onTimeEnd: () => Promise<RewardClaimResult>;
  buyingReward?: string;
  scrollQuestReward?: string;
  /** If `false`, there is no countdown, and `onTimeEnd` is never called. */
  visibleTimerSection?: boolean;
  /** Whether users earn `buyingReward` by browsing. By default, users have to buy a product. */
  isViewingQuest?: boolean;
  scrollTimerStopDelay?: number;
  ref?: Ref<QuestListEvents>;
}

/** Shows the rewards for buying and browsing, and the countdown of the quest. */
export function BrowsingQuestTimerHeader({
  timerSeconds,
  enabledScrollTimer = false,
  enabledIntervalTimer = false,
  onTimeEnd,
  buyingReward = '보상',
  scrollQuestReward = '',
  visibleTimerSection = false,
  isViewingQuest = false,
  scrollTimerStopDelay,
  ref,
}: Props) {
  // Accepts numeric strings, so '45' gives 45. A missing value, zero or text that isn't a number
  // falls back to 60.
  const seconds = Number(timerSeconds) || 60;
  // Lives here and not in the timer section, because the handle below needs its drag callbacks.
  const scrollTimer = useScrollTimer({
    initialSeconds: seconds,
    enabled: enabledScrollTimer,
    scrollTimerStopDelay,
  });
  const { isHidden, followScroll } = useHideOnScroll();
  // Has no dependency list, so the handle is rebuilt on each render and never holds outdated
  // callbacks.
  useImperativeHandle(ref, () => ({
    onScroll: followScroll,
    onScrollBeginDrag: scrollTimer.handleScrollBegin,
    onScrollEndDrag: scrollTimer.handleScrollEnd,
  }));
  return (
    <View style={styles.header}>
      <SlideAnimation isVisible={!isHidden}>
        <View style={styles.guide}>
          <BlackText
            fontSize={18}
            fontWeight="bold"
            text={`여기서 상품을 ${isViewingQuest ? '구경하면' : '구매하면'}`}
          />
          <View style={styles.line}>
            <RedText fontSize={18} fontWeight="bold" text={`${buyingReward} `} />
            <BlackText fontSize={18} fontWeight="bold" text="받아요" />
          </View>
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={12}
            text="*보상을 수령하고 구매를 취소하면 페널티를 받아요"
          />
        </View>
      </SlideAnimation>
      {visibleTimerSection && (
        <GrovioTimerSection
          {...scrollTimer}
          enabledIntervalTimer={enabledIntervalTimer}
          enabledScrollTimer={enabledScrollTimer}
          onTimeEnd={onTimeEnd}
          rewardText={scrollQuestReward}
          seconds={seconds}
        />
      )}
    </View>
  );
}

interface TimerProps {
  time: number;
  isScrolling: boolean;
  enabledScrollTimer: boolean;
  enabledIntervalTimer: boolean;
  rewardText: string;
  seconds: number;
  onTimeEnd: () => Promise<RewardClaimResult>;
}

function GrovioTimerSection({
  time,
  isScrolling,
  enabledScrollTimer,
  enabledIntervalTimer,
  rewardText,
  seconds,
  onTimeEnd,
}: TimerProps) {
  // `seconds` is only the starting value. A later change doesn't restart this countdown.
  const [intervalSecondsLeft, setIntervalSecondsLeft] = useState(seconds);
  const quest = useRewardClaim(onTimeEnd);
  // If both timers are enabled, the scroll timer wins and the interval gets a `null` delay.
  const usesInterval = enabledIntervalTimer && !enabledScrollTimer;
  useInterval(
    () => setIntervalSecondsLeft((secondsLeft) => Math.max(0, secondsLeft - 1)),
    usesInterval ? 1000 : null,
  );
  const secondsLeft = enabledScrollTimer ? time : intervalSecondsLeft;
  // The clock countdown is clamped at zero, so this stays `true` once it has ended.
  const hasEnded = secondsLeft === 0;
  const { claim } = quest;
  // Runs when the countdown ends, not on each render after that. It would run again if `claim`
  // changed its identity, so `claim` has to stay the same between renders.
  useEffect(() => {
    if (hasEnded) claim();
  }, [hasEnded, claim]);
  if (hasEnded) return <RewardClaimBar {...quest} />;
  // Only the scroll countdown pauses, so only it needs a hint to start scrolling.
  if (enabledScrollTimer && !isScrolling)
    return <MissionBar textBefore="스크롤을 시작하면 시간이 줄어요" />;
  return (
    <MissionBar
      textAfter={`초간 구경하면 ${addObjectParticle(rewardText || '보상')} 받아요`}
      textBefore="상품을 "
      seconds={secondsLeft}
    />
  );
}

/**
 * Smaller moves are ignored and not recorded, so slow scrolling adds up: from 0, an offset of 10
 * does nothing, but 18 counts as a move of 18.
 */
const minScrollDistance = 15;
const top = 20;

/** Hides the guide when the user scrolls down, and shows it again at the top of the list. */
function useHideOnScroll() {
  const [isHidden, setIsHidden] = useState(false);
  const lastScroll = useRef({ offset: 0, isDown: false });
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // A list pulled past its top can report a negative offset, which is treated as the top.
    const offset = Math.max(0, nativeEvent.contentOffset.y);
    const previousScroll = lastScroll.current;
    if (Math.abs(offset - previousScroll.offset) < minScrollDistance) return;
    const isDown = offset > previousScroll.offset;
    lastScroll.current = { offset, isDown };
    // A change of direction is only recorded, and the next move the same way acts on it. From 0, a
    // move to 20 sets the direction and a move to 40 hides the guide. Going back, 20 sets the
    // direction and 5 shows it again.
    if (isDown !== previousScroll.isDown) return;
    if (isDown && offset > top) setIsHidden(true);
    if (!isDown && offset <= top) setIsHidden(false);
  };
  return { isHidden, followScroll };
}

const styles = StyleSheet.create({
  header: { backgroundColor: ColorPalette.white },
  guide: { gap: 4, paddingHorizontal: 16, paddingVertical: 14 },
  line: { flexDirection: 'row', flexWrap: 'wrap' },
});
