import { useSuspenseQuery } from '@tanstack/react-query';
import { BackendApis } from '../../net/BackendApis';
import { givenRecords } from '../../net/given';
import { useCacheRenewal } from '../../ui/useCacheRenewal';
import { MainBanner } from './MainBanner';

async function loadSlides() {
  const deals = await givenRecords(BackendApis.getDealInfoByAdType('mainBannerAdData'), '_id');
  return deals.map(({ _id, ...banner }) => ({ ...banner, bannerId: _id }));
}

export function MainBannerAd() {
  const queryKey = ['mainBannerAdData'];
  useCacheRenewal(queryKey);
  const { data } = useSuspenseQuery({
    queryKey,
    queryFn: loadSlides,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return <MainBanner slides={data} />;
}
