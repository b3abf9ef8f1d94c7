import { useIsMainBannerDealV3 } from '../../stores/experiments/useVariloGateway';
import { BrandDealProductItemListScreen } from './BrandDealProductItemListScreen';
import { BrandDealProductItemListScreenV2 } from './BrandDealProductItemListScreenV2';

/** Uses the same API (REST or GraphQL) as the main banner. */
export const BrandDealProductItemListRouter = () =>
  useIsMainBannerDealV3() ? (
    <BrandDealProductItemListScreenV2 />
  ) : (
    <BrandDealProductItemListScreen />
  );
