import { useIsMainBannerDealV3 } from '../../stores/experiments/useVariloGateway';
import { BrandDealProductItemListScreen } from './BrandDealProductItemListScreen';
import { BrandDealProductItemListScreenV2 } from './BrandDealProductItemListScreenV2';

/** Loads the products from the same service as the main banner that leads here. */
export const BrandDealProductItemListRouter = () =>
  useIsMainBannerDealV3() ? (
    <BrandDealProductItemListScreenV2 />
  ) : (
    <BrandDealProductItemListScreen />
  );
