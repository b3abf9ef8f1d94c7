import { useItemPages } from '../../catalog/legacy/useItemPages';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { queryKeys } from '../../stores/queryKeys';
import { BrandDealProductList } from './BrandDealProductList';

export const useGetMainBannerAdItems = ({ id = '', loadNum }: { id?: string; loadNum: number }) =>
  useItemPages({
    queryKey: queryKeys.mainBannerAdItems({ loadNum, id }),
    enabled: id !== '',
    load: (next) => BackendApis.getMainBannerAdItems({ id, loadNum: next }),
  });

/** The products of a deal as the REST services give them. */
export function BrandDealProductItemListScreen() {
  const { bannerId } = useRouteParams('BrandDealProductItemListScreen');
  return <BrandDealProductList pages={useGetMainBannerAdItems({ id: bannerId, loadNum: 0 })} />;
}
