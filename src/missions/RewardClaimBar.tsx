import { MissionBar } from './MissionBar';
import type { RewardClaim } from './useRewardClaim';

interface Props extends RewardClaim {
  /** Text after a successful claim. */
  paidText?: string;
}

/** Shows the outcome of a quest, with a retry button after a failure. */
export function RewardClaimBar({
  status,
  claim,
  paidText = '축하합니다! 그로비오에서 보상을 확인하세요!',
}: Props) {
  if (status === 'failed')
    return <MissionBar textBefore="보상을 확인하지 못했어요" onRetry={claim} />;
  const texts = {
    paid: paidText,
    already: '오늘은 이미 받았어요',
    unknown: '그로비오에서 보상을 확인하세요!',
    awaited: '보상을 확인하고 있어요',
  };
  return <MissionBar textBefore={texts[status ?? 'awaited']} />;
}
