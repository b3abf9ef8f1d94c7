/*
 * Loads the main banner's deals by REST, suspending meanwhile, and hands them to `MainBanner`.
 */
import { useSuspenseQuery } from '@tanstack/react-query';
import { BackendApis } from '../../net/BackendApis';
import { unwrapRecords } from '../../net/unwrap';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { MainBanner } from './MainBanner';

async function loadSlides() {
  const deals = await unwrapRecords(BackendApis.getDealInfoByAdType('mainBannerAdData'), '_id');
  // Renames `_id` to the `bannerId` that `MainBanner` expects and keeps the other fields.
  return deals.map(({ _id, ...banner }) => ({ ...banner, bannerId: _id }));
}

export function MainBannerAd() {
  const queryKey = ['mainBannerAdData'];
  useRefetchCacheWhenStale(queryKey);
  // With an infinite `staleTime`, mounting again reuses the cached slides.
  const { data } = useSuspenseQuery({
    queryKey,
    queryFn: loadSlides,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return <MainBanner slides={data} />;
}
