import { useRouteParams } from '../navigation/useRouteParams';
import { useIsBrandDealV2 } from '../stores/experiments/useVariloGateway';
import { getSearchAttribution } from './getSearchAttribution';
import { SearchScreen } from './SearchScreen';
import { SearchScreenV2 } from './SearchScreenV2';

export function SearchScreenRouter() {
  const params = useRouteParams('SearchScreen');
  const { referenceId, isGrovioSearchMission } = params;
  const Screen = useIsBrandDealV2() ? SearchScreenV2 : SearchScreen;
  // Remounts the screen when another service or mission opens the search. Otherwise, searches would still count for the
  // previous service.
  const journey = [getSearchAttribution(params).resultIsFrom, referenceId, isGrovioSearchMission];
  return <Screen key={journey.join()} />;
}
