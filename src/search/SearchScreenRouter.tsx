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
  // Remounts a search screen that is still open if the user now comes from another service or mission, so that searches
  // and purchases don't count for the previous one.
  const journey = [getSearchAttribution(params).resultIsFrom, referenceId, isGrovioSearchMission];
  return <Screen key={journey.join()} />;
}
