import { useMemo } from 'react';
import { RecommendProductListByCategory } from '../categories/RecommendProductListByCategory';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { JolvyBackendApis, KeshoBackendApis } from '../net/miniServiceBackends';
import { BrowsingMissionProductList } from './BrowsingMissionProductList';

// Shops of the mini-services. Users can earn rewards here.

const noMission = {};

export function PemziPurchaseScreen() {
  const { commonPurchaseReward: mission = noMission as BrowsingMission } =
    useRouteParams('PemziPurchaseScreen');
  const { enteringComponent } = mission;
  return (
    <BrowsingMissionProductList
      claim={() => BackendApis.pemziUpdateData(enteringComponent)}
      mission={mission}
      screen="PemziPurchaseScreen"
      searchParams={{ pemziEnteringComponent: enteringComponent }}
      serviceName="토브카"
    />
  );
}

export function KeshoPurchaseScreen() {
  const { payload = noMission as BrowsingMission } = useRouteParams('KeshoPurchaseScreen');
  return (
    <BrowsingMissionProductList
      claim={() => KeshoBackendApis.handleBrowsingReward({ payload })}
      mission={payload}
      screen="KeshoPurchaseScreen"
      searchParams={noMission}
      serviceName="케쇼"
    />
  );
}

export function JolvyPurchaseScreen() {
  const mission = useRouteParams('JolvyPurchaseScreen');
  return (
    <BrowsingMissionProductList
      claim={() => JolvyBackendApis.handleBrowsingReward({ payload: mission })}
      mission={mission}
      screen="JolvyPurchaseScreen"
      searchParams={noMission}
      serviceName={mission.text ?? '두뇌훈련'}
    />
  );
}

export function TreasureHuntMissionPurchaseScreen() {
  const { payload = noMission as BrowsingMission } = useRouteParams(
    'TreasureHuntMissionPurchaseScreen',
  );
  const { enteringComponent, loadTreasureHuntItemsForRevenue: isPlain } = payload;
  const detailParams = useMemo(() => ({ payload }), [payload]);
  return (
    <BrowsingMissionProductList
      claim={() => BackendApis.handleBrowsingReward({ payload, route: 'treasureHunt' })}
      detailParams={detailParams}
      hasCategories={!isPlain}
      List={RecommendProductListByCategory}
      mission={payload}
      screen="TreasureHuntMissionPurchaseScreen"
      searchParams={isPlain ? undefined : { enteringComponent }}
      serviceName="보물찾기"
    />
  );
}
