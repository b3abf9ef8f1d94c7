/*
 * Connects one hook to the shared layout: a tap in the brand row changes the hook's active brand,
 * the hook loads the products of that brand, and the list receives the ref through which the hook
 * scrolls it back to the top.
 */
import { useRouteParams } from '../../navigation/useRouteParams';
import { BrandDealItems } from './BrandDealItems';
import { BrandDealScreenBody } from './BrandDealScreenBody';
import { BrandDealTypeHeader } from './BrandDealTypeHeader';
import { useNewBrandDealQueries } from './useNewBrandDealQueries';

export function BrandDealScreenV1() {
  const { initialBrandDealId } = useRouteParams('BrandDealScreen');
  const deals = useNewBrandDealQueries({ initialBrandDealId });
  return (
    <BrandDealScreenBody
      brands={
        <BrandDealTypeHeader
          activeId={deals.activeBrandDealId}
          brandDealTypeHeader={deals.brandDealTypeHeader}
          setActiveId={deals.setActiveBrandDealId}
        />
      }
    >
      <BrandDealItems flatListRef={deals.flatListRef as never} pages={deals.pages} />
    </BrandDealScreenBody>
  );
}
