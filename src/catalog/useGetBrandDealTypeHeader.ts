import { useQuery } from '@tanstack/react-query';
import { BackendApis } from '../net/BackendApis';
import type { BrandDealTypeEntry } from '../net/endpoints/sellers';
import { onlyRecords } from '../net/onlyRecords';
import { queryKeys } from '../stores/queryKeys';
import { UserStore } from '../stores/UserStore';
import { useRefetchCacheWhenStale } from '../ui/loading/useRefetchCacheWhenStale';

interface Options {
  /** Brands with this `priorityScreen` come first. */
  priorityScreen?: string;
  enabled?: boolean;
  isAllBrandDeal?: boolean;
}

function shuffleNonPriority(brands: BrandDealTypeEntry[], priorityScreen?: string) {
  const hasPriority = (brand: BrandDealTypeEntry) =>
    priorityScreen !== undefined && brand.priorityScreen === priorityScreen;
  const otherBrands = brands.filter((brand) => !hasPriority(brand));
  return [...brands.filter(hasPriority), ...otherBrands.sort(() => Math.random() - 0.5)];
}

/** Loads the brands that have a deal. */
export const useGetBrandDealTypeHeader = ({
  priorityScreen,
  enabled = true,
  isAllBrandDeal,
}: Options = {}) => {
  const queryKey = queryKeys.brandDealTypeHeader(priorityScreen, isAllBrandDeal);
  useRefetchCacheWhenStale(queryKey);
  return useQuery({
    queryKey,
    enabled,
    queryFn: async () => {
      const brands = onlyRecords(
        await BackendApis.getBrandDealTypeQuery({ priorityScreen }),
        '_id',
      );
      if (!brands) throw new Error('The brand deals could not be loaded.');
      // If the user id is unknown, shuffles the brands. Those of `priorityScreen` still come first.
      return UserStore.userInfo._id ? brands : shuffleNonPriority(brands, priorityScreen);
    },
  });
};
