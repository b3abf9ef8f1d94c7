/*
 * Shows a shop with a banner and a browsing mission bar, all configured by the route parameters.
 * The same parameters describe the mission to the bar and form the payload of the reward request.
 */
import { ServiceShop } from '../../categories/ServiceShop';
import { BrowsingMissionBar } from '../../miniservices/BrowsingMissionBar';
import { useBrowsingMission } from '../../miniservices/useBrowsingMission';
import { useRouteParams } from '../../navigation/useRouteParams';
import { DramaBackendApis } from '../../net/miniServiceBackends';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { BasicHeader } from '../../ui/screens/BasicHeader';

export function DramaPurchaseScreen() {
  const params = useRouteParams('DramaPurchaseScreen');
  const { title, source, enteringComponent, text } = params;
  useSetJourneyBlock(enteringComponent ?? null);
  // The whole parameter object is sent, so a parameter added to this route also reaches the reward
  // request.
  const quest = useBrowsingMission(params, () =>
    DramaBackendApis.handleBrowsingReward({ payload: params }),
  );
  return (
    <ServiceShop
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
