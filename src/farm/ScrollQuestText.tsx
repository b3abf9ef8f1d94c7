import { observer } from 'mobx-react-lite';
import { MissionBar } from '../missions/MissionBar';
import { MissionStore } from '../stores/MissionStore';

/** Now and then a hint takes the place of the seconds. */
const hintEvery = 6;

/** The seconds that a user still has to scroll, and what they earn. */
export const ScrollQuestText = observer(function ScrollQuestText({
  isScrolling,
  reward,
}: {
  isScrolling: boolean;
  reward: string;
}) {
  const left = MissionStore.browsingMissionLeftSeconds;
  if (!(left > 0)) return <MissionBar before="축하합니다! 그로비오에서 보상을 확인하세요!" />;
  if (!isScrolling) return <MissionBar before="스크롤을 시작하면 시간이 줄어요" />;
  if (left % hintEvery === 0) return <MissionBar before="상품을 보고 오면 시간이 줄어요" />;
  return (
    <MissionBar after={`초간 구경하면 ${reward}을 받아요`} before="추천 상품을 " seconds={left} />
  );
});
