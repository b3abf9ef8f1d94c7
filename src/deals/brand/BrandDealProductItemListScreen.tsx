/*
 * Loads the products behind one main banner over REST and shows them in `BrandDealProductList`.
 * Without a banner id in the route, a message takes the place of the list.
 */
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { queryKeys } from '../../stores/queryKeys';
import { useRestList } from '../../ui/lists/useRestList';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { BrandDealProductList } from './BrandDealProductList';

/**
 * An empty id keeps the query disabled. `loadNum` is only part of the cache key; the position sent
 * to the server is the `next` given by the page loader.
 */
export const useGetMainBannerAdItems = ({ id = '', loadNum }: { id?: string; loadNum: number }) =>
  useRestList({
    queryKey: queryKeys.mainBannerAdItems({ loadNum, id }),
    enabled: id !== '',
    load: createProductListPageLoader((next) =>
      unwrap(BackendApis.getMainBannerAdItems({ id, loadNum: next })),
    ),
  });

/** The REST version of `BrandDealProductItemListScreenV2`. */
export function BrandDealProductItemListScreen() {
  const { bannerId } = useRouteParams('BrandDealProductItemListScreen');
  return bannerId ? (
    <Products bannerId={bannerId} />
  ) : (
    <ScreenMessage text="브랜드딜에서 다시 골라 주세요." title="상품을 찾지 못했어요" />
  );
}

/**
 * A component of its own, because a hook cannot be called conditionally: it mounts only once a
 * banner id exists.
 */
const Products = ({ bannerId }: { bannerId: string }) => (
  <BrandDealProductList pages={useGetMainBannerAdItems({ id: bannerId, loadNum: 0 })} />
);
