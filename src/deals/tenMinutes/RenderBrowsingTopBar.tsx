import { useState } from 'react';
import { MissionBar } from '../../missions/MissionBar';
import { QuestCountdown } from '../../missions/QuestCountdown';
import { RewardClaimBar } from '../../missions/RewardClaimBar';
import { toRewardClaimResult, useRewardClaim } from '../../missions/useRewardClaim';
import { BackendApis } from '../../net/BackendApis';

interface Props {
  questStatus: 'waiting' | 'available' | 'done';
  state?: 'before' | 'now' | 'after';
  nextHour?: number;
}

const browsingMinutes = 0.5;

/**
 * Shows how to earn farming-game rewards in the ten-minute deals, and claims the browsing reward after the countdown.
 */
export function RenderBrowsingTopBar({ questStatus, state, nextHour }: Props) {
  const quest = useRewardClaim(async () =>
    toRewardClaimResult(await BackendApis.questCompleteFromTenMinDealBrowsing()),
  );

  if (quest.status)
    return <RewardClaimBar {...quest} paidText="보상 지급 완료! 상품을 구경해보실래요?" />;
  if (state === 'now' && questStatus === 'available')
    return (
      <MissionBar
        textAfter="초간 구경하면 물 10~30g을 받아요"
        textBefore="상품을 "
        seconds={<Countdown onTimeEnd={quest.claim} />}
      />
    );
  if (state === 'after') return <MissionBar textBefore={`${nextHour}시 오픈예정`} />;
  if (state === 'before')
    return <MissionBar textBefore="10분 핫딜 운영 시간에만 미션이 가능해요" />;
  return <MissionBar textBefore="상품을 구매하면 물 최대 2000g, 고급비료 최대 10개 받아요" />;
}

function Countdown({ onTimeEnd }: { onTimeEnd: () => void }) {
  const [startedAt] = useState(() => new Date());
  return (
    <QuestCountdown onTimeEnd={onTimeEnd} timerMinutes={browsingMinutes} timeStamp={startedAt} />
  );
}
