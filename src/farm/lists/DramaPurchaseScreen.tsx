import { CategoryShop } from '../../categories/CategoryShop';
import { BrowsingMissionBar } from '../../miniservices/BrowsingMissionBar';
import { useBrowsingMission } from '../../miniservices/useBrowsingMission';
import { useRouteParams } from '../../navigation/useRouteParams';
import { DramaBackendApis } from '../../net/miniServiceBackends';
import { useJourneyBlock } from '../../stores/item/useJourneyBlock';
import { BasicHeader } from '../../ui/BasicHeader';

export function DramaPurchaseScreen() {
  const params = useRouteParams('DramaPurchaseScreen');
  const { title, source, enteringComponent, text } = params;
  useJourneyBlock(enteringComponent ?? null);
  const quest = useBrowsingMission(params, () =>
    DramaBackendApis.handleBrowsingReward({ payload: params }),
  );
  return (
    <CategoryShop
      banner={{ uri: source }}
      bar={<BrowsingMissionBar paidText={text} quest={quest} mission={params} />}
      enteringComponent={enteringComponent}
      header={<BasicHeader border title={title} />}
      rowsAbove={0}
      screenName="DramaPurchaseScreen"
      searchParams={{ enteringComponent }}
    />
  );
}
