/*
 * Shows the products of one deal type, taken from one of two sources: the brand deal queries for
 * 'grovioBrand', or a paged list by type for the rest. Both sources end up in the same list props,
 * so the layout below doesn't depend on where the products came from. One particular entry point
 * also adds a countdown with a reward.
 */
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { useNewBrandDealQueries } from '../../deals/brand/useNewBrandDealQueries';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { UserStore } from '../../stores/UserStore';
import { useRestList } from '../../ui/lists/useRestList';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';
import { BrandDealItemList } from './BrandDealItemList';

export function GrovioDealScreen() {
  const {
    dealType = '',
    title,
    image,
    ratio,
    enteringComponent,
    enteringLocation = 'default',
  } = useRouteParams('GrovioDealScreen');
  const isBrandDeal = dealType === 'grovioBrand';
  // Both hooks run on each render, as React requires a fixed order, and isBrandDeal enables one
  // source while disabling the other.
  const brandDeals = useNewBrandDealQueries({
    priorityScreen: 'grovio',
    enabledBrandDealType: isBrandDeal,
  });
  const dealItems = useRestList({
    queryKey: ['dealItemsByType', dealType],
    enabled: !isBrandDeal,
    load: createProductListPageLoader(async (start) => {
      const response = await unwrap(BackendApis.getDealItemsByType(dealType, start));
      const count = response.data?.length;
      // The next page starts after the products received so far: a start of 40 with 20 products
      // gives 60. An empty or missing page gives null, which ends the paging.
      return { ...response, nextPage: count ? start + count : null };
    }),
  });
  // For 'grovioBrand' this gives 'Grovio_grovioBrandDealScreen'. It labels the products in both
  // layouts.
  const label = `Grovio_${dealType}DealScreen`;
  const list = {
    isFrom: `${dealType}#${enteringLocation}`,
    pages: isBrandDeal ? brandDeals.pages : dealItems,
  };
  // The row layout needs a brand deal and at least one toggle whose grovioBrandUI is exactly true;
  // otherwise the grid is used.
  return (
    <FarmShopLayout
      bar={
        enteringComponent === 'Grovio_grovioBrandDealScreenBrowsingQuest' && (
          <QuestCountdownBar
            textAfter="초간 구경하면 물 30g을 받아요"
            claimReward={() =>
              finishQuest(undefined, () => BackendApis.questCompleteFromBrandDealBrowsingAdItem())
            }
          />
        )
      }
      image={image}
      ratio={ratio}
      title={title}
    >
      {isBrandDeal && UserStore.toggles.some(({ grovioBrandUI }) => grovioBrandUI === true) ? (
        <PagedItemList
          {...list}
          emptyText="지금은 준비된 상품이 없어요."
          mainDataRenderFunction={(item, isFrom) => (
            <BrandDealItemList
              dealType={dealType}
              enteringComponent={label}
              isFrom={isFrom}
              item={item}
              key={item._id}
            />
          )}
        />
      ) : (
        <ProductGrid {...list} dealType={dealType} type={label} />
      )}
    </FarmShopLayout>
  );
}
