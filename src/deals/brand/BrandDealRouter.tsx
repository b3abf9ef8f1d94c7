import { useIsBrandDealV2 } from '../../stores/experiments/useVariloGateway';
import { BrandDealScreenV1 } from './BrandDealScreenV1';
import { BrandDealScreenV2 } from './BrandDealScreenV2';

/** V1 loads the brand deals by REST, V2 by GraphQL. */
export const BrandDealRouter = () =>
  useIsBrandDealV2() ? <BrandDealScreenV2 /> : <BrandDealScreenV1 />;
