import { type ComponentProps, useMemo } from 'react';
import { ServiceShop } from '../categories/ServiceShop';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import type { ServiceResponse } from '../net/service';
import { useSetJourneyBlock } from '../stores/item/useSetJourneyBlock';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BrowsingMissionBar } from './BrowsingMissionBar';
import { useBrowsingMission } from './useBrowsingMission';

type ShopProps = ComponentProps<typeof ServiceShop>;

interface Props {
  mission: BrowsingMission;
  screen: string;
  serviceName: string;
  claim: () => Promise<ServiceResponse | undefined>;
  searchParams?: SearchScreenParams;
  List?: ShopProps['List'];
  hasCategories?: boolean;
  detailParams?: ShopProps['detailParams'];
}

export function BrowsingMissionProductList({
  mission,
  screen,
  serviceName,
  claim,
  searchParams,
  List,
  hasCategories,
  detailParams,
}: Props) {
  const { enteringComponent, source, text } = mission;
  const labelAsDeal = useMemo(() => ({ dealType: enteringComponent }), [enteringComponent]);
  const quest = useBrowsingMission(mission, claim);
  useSetJourneyBlock(enteringComponent ?? null);

  return (
    <ServiceShop
      banner={{ uri: source, isSponsored: true }}
      bar={
        <BrowsingMissionBar
          paidText={`축하합니다! ${serviceName}에서 보상을 확인하세요!`}
          quest={quest}
          mission={mission}
        />
      }
      detailParams={detailParams ?? labelAsDeal}
      enteringComponent={enteringComponent || undefined}
      hasCategories={hasCategories}
      header={<BasicHeader border title={text} />}
      List={List}
      screenName={screen}
      searchParams={searchParams}
    />
  );
}
