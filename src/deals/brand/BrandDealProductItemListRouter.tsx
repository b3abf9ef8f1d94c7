import { useIsMainBannerDealV3 } from '../../stores/experiments/useVariloGateway';
import { BrandDealProductItemListScreen } from './BrandDealProductItemListScreen';
import { BrandDealProductItemListScreenV2 } from './BrandDealProductItemListScreenV2';

/** The products of a main banner's deal. Uses the same API (REST or GraphQL) as the banner. */
export const BrandDealProductItemListRouter = () =>
  useIsMainBannerDealV3() ? (
    <BrandDealProductItemListScreenV2 />
  ) : (
    <BrandDealProductItemListScreen />
  );
