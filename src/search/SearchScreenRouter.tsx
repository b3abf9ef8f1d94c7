import { useRouteParams } from '../navigation/useRouteParams';
import { useIsBrandDealV2 } from '../stores/experiments/useVariloGateway';
import { getSearchAttribution } from './getSearchAttribution';
import { SearchScreen } from './SearchScreen';
import { SearchScreenV2 } from './SearchScreenV2';

/** Renders the search screen that matches the user's version of brand deals. */
export function SearchScreenRouter() {
  const params = useRouteParams('SearchScreen');
  const { referenceId, isGrovioSearchMission } = params;
  const Screen = useIsBrandDealV2() ? SearchScreenV2 : SearchScreen;
  // If the user opens the search again from another service or mission, an open search screen remounts. Otherwise,
  // searches and purchases would still count for the previous service.
  const journey = [getSearchAttribution(params).resultIsFrom, referenceId, isGrovioSearchMission];
  return <Screen key={journey.join()} />;
}
