import { productPages } from '../../catalog/legacy/productPages';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { queryKeys } from '../../stores/queryKeys';
import { useRestList } from '../../ui/lists/useRestList';
import { BrandDealProductList } from './BrandDealProductList';

export const useGetMainBannerAdItems = ({ id = '', loadNum }: { id?: string; loadNum: number }) =>
  useRestList({
    queryKey: queryKeys.mainBannerAdItems({ loadNum, id }),
    enabled: id !== '',
    load: productPages((next) => BackendApis.getMainBannerAdItems({ id, loadNum: next })),
  });

/** The products of a deal as the REST services give them. */
export function BrandDealProductItemListScreen() {
  const { bannerId } = useRouteParams('BrandDealProductItemListScreen');
  return <BrandDealProductList pages={useGetMainBannerAdItems({ id: bannerId, loadNum: 0 })} />;
}
