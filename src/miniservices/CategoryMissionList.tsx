import { observer } from 'mobx-react-lite';
import { type ComponentProps, useEffect, useMemo } from 'react';
import { CategoryShop } from '../categories/CategoryShop';
import { MissionBar } from '../missions/MissionBar';
import { questOutcome } from '../missions/questOutcome';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import type { Answer } from '../net/service';
import { ItemStore } from '../stores/ItemStore';
import { MissionStore } from '../stores/MissionStore';
import { BasicHeader } from '../ui/BasicHeader';
import { isCounted, useBrowsingMission } from './useBrowsingMission';

type ShopProps = ComponentProps<typeof CategoryShop>;

interface Props {
  mission: BrowsingMission;
  /** The screen's route, by which the list is known if the mission names nothing. */
  screen: string;
  /** Where the reward then is. */
  serviceName: string;
  /** Tells the service that the user has looked long enough. */
  claim: () => Promise<Answer | undefined>;
  searchParams?: SearchScreenParams;
  List?: ShopProps['List'];
  hasCategories?: boolean;
  /** What the product page learns, if not the service's label in the place of a deal. */
  detailParams?: ShopProps['detailParams'];
}

/** Products by category, for a while of whose browsing a service rewards the user. */
export const CategoryMissionList = observer(function CategoryMissionList({
  mission,
  screen,
  serviceName,
  claim,
  searchParams,
  List,
  hasCategories,
  detailParams,
}: Props) {
  const { enteringComponent, source, text, timerText, rewardText } = mission;
  const labelAsDeal = useMemo(() => ({ dealType: enteringComponent }), [enteringComponent]);
  const isBooked = useBrowsingMission(mission, claim);
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent ?? null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);

  const seconds = MissionStore.browsingMissionLeftSeconds;
  const outcome = isBooked
    ? `축하합니다! ${serviceName}에서 보상을 확인하세요!`
    : isBooked === false
      ? questOutcome.failed
      : '보상을 확인하고 있어요';
  const bar = !isCounted(mission) ? (
    rewardText && <MissionBar before={rewardText} />
  ) : seconds > 0 && isBooked === undefined ? (
    <MissionBar after={timerText} before="상품을 " seconds={seconds} />
  ) : (
    <MissionBar before={outcome} />
  );

  return (
    <CategoryShop
      banner={{ uri: source, isSponsored: true }}
      bar={bar}
      detailParams={detailParams ?? labelAsDeal}
      enteringComponent={enteringComponent || undefined}
      hasCategories={hasCategories}
      header={<BasicHeader border title={text} />}
      List={List}
      screenName={screen}
      searchParams={searchParams}
    />
  );
});
