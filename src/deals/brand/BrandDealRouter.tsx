import { useIsBrandDealV2 } from '../../stores/experiments/useVariloGateway';
import { BrandDealScreenV1 } from './BrandDealScreenV1';
import { BrandDealScreenV2 } from './BrandDealScreenV2';

/** Some users get the brand deals from the newer service. */
export const BrandDealRouter = () =>
  useIsBrandDealV2() ? <BrandDealScreenV2 /> : <BrandDealScreenV1 />;
