import { observer } from 'mobx-react-lite';
import { MissionBar } from '../missions/MissionBar';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import type { RewardClaim } from '../missions/useRewardClaim';
import { MissionStore } from '../stores/MissionStore';
import { addObjectParticle } from '../text/addObjectParticle';

/** Every 6 seconds, a hint replaces the countdown for one second. */
const hintIntervalSeconds = 6;

/** Shows how long the user still has to scroll for the reward. */
export const ScrollQuestBar = observer(function ScrollQuestBar({
  isScrolling,
  quest,
  reward,
}: {
  isScrolling: boolean;
  quest: RewardClaim;
  reward: string;
}) {
  const secondsLeft = MissionStore.browsingMissionLeftSeconds;
  // `secondsLeft` can be negative when the list opens. The first scroll then completes the quest.
  if (!isScrolling && secondsLeft !== 0)
    return <MissionBar textBefore="스크롤을 시작하면 시간이 줄어요" />;
  if (!(secondsLeft > 0)) return <RewardClaimBar {...quest} />;
  if (secondsLeft % hintIntervalSeconds === 0)
    return <MissionBar textBefore="상품을 보고 오면 시간이 줄어요" />;
  return (
    <MissionBar
      textAfter={`초간 구경하면 ${addObjectParticle(reward)} 받아요`}
      textBefore="추천 상품을 "
      seconds={secondsLeft}
    />
  );
});
