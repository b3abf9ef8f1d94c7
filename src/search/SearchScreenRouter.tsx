import { useIsBrandDealV2 } from '../stores/experiments/useVariloGateway';
import { SearchScreen } from './SearchScreen';
import { SearchScreenV2 } from './SearchScreenV2';

/** Chooses the screen that goes with the user's brand deals. */
export function SearchScreenRouter() {
  return useIsBrandDealV2() ? <SearchScreenV2 /> : <SearchScreen />;
}
