import { useIsMainBannerDealV3 } from '../../stores/experiments/useVariloGateway';
import { BrandDealProductItemListScreen } from './BrandDealProductItemListScreen';
import { BrandDealProductItemListScreenV2 } from './BrandDealProductItemListScreenV2';

/** A banner and the list behind it come from the same service. */
export const BrandDealProductItemListRouter = () =>
  useIsMainBannerDealV3() ? (
    <BrandDealProductItemListScreenV2 />
  ) : (
    <BrandDealProductItemListScreen />
  );
