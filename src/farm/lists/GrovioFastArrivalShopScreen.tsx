/*
 * Shows the fast arrival products in a grid, loaded in two steps: first the list of indices, then
 * the products for the indices that useIndexedItems asks for. The grid's refresh goes back through
 * the same hook.
 */
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { FarmShopLayout } from '../FarmShopLayout';
import { useIndexedItems } from '../useIndexedItems';

export function GrovioFastArrivalShopScreen() {
  const { title, image, ratio, enteringComponent, enteringLocation } = useRouteParams(
    'GrovioFastArrivalShopScreen',
  );
  const pages = useIndexedItems({
    queryKey: ['fastArrivalItems'],
    loadIndex: async () => {
      const response = await BackendApis.getFastArrivalItemIndices();
      // The hook takes plain indices, so entries with index 5 and 9 become [5, 9]. The other
      // response fields are kept, and an absent response is passed on unchanged.
      return response && { ...response, data: response.data?.map(({ index }) => index) };
    },
    loadItems: (indices) => BackendApis.getFastArrivalItemData(indices),
  });
  return (
    <FarmShopLayout image={image} journeyBlock={enteringComponent} ratio={ratio} title={title}>
      <ProductGrid
        dealType={enteringComponent}
        isFrom={`grovioFastArrivalShop#${enteringLocation || 'default'}`}
        onRefresh={pages.refresh}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={enteringComponent}
      />
    </FarmShopLayout>
  );
}
