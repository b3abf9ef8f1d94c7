import { useRouteParams } from '../navigation/useRouteParams';
import { useIsBrandDealV2 } from '../stores/experiments/useVariloGateway';
import { getSearchAttribution } from './getSearchAttribution';
import { SearchScreen } from './SearchScreen';
import { SearchScreenV2 } from './SearchScreenV2';

/** Chooses the screen that goes with the user's brand deals. */
export function SearchScreenRouter() {
  const params = useRouteParams('SearchScreen');
  const { referenceId, isGrovioSearchMission } = params;
  const Screen = useIsBrandDealV2() ? SearchScreenV2 : SearchScreen;
  // A screen that is still open from an earlier journey would earn nothing on the new one: it begins anew.
  const journey = [getSearchAttribution(params).resultIsFrom, referenceId, isGrovioSearchMission];
  return <Screen key={journey.join()} />;
}
