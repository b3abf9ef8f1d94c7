import { observer } from 'mobx-react-lite';
import { MissionBar } from '../missions/MissionBar';
import { RewardClaimBar } from '../missions/RewardClaimBar';
import type { RewardClaim } from '../missions/useRewardClaim';
import { MissionStore } from '../stores/MissionStore';
import { addObjectParticle } from '../text/addObjectParticle';

/** Now and then a hint takes the place of the seconds. */
const hintEvery = 6;

/** The seconds that a user still has to scroll, and what they earn. */
export const ScrollQuestBar = observer(function ScrollQuestText({
  isScrolling,
  quest,
  reward,
}: {
  isScrolling: boolean;
  quest: RewardClaim;
  reward: string;
}) {
  const left = MissionStore.browsingMissionLeftSeconds;
  // Time that was up before the list opened is counted by the first scroll as well.
  if (!isScrolling && left !== 0) return <MissionBar before="스크롤을 시작하면 시간이 줄어요" />;
  if (!(left > 0)) return <RewardClaimBar {...quest} />;
  if (left % hintEvery === 0) return <MissionBar before="상품을 보고 오면 시간이 줄어요" />;
  return (
    <MissionBar
      after={`초간 구경하면 ${addObjectParticle(reward)} 받아요`}
      before="추천 상품을 "
      seconds={left}
    />
  );
});
