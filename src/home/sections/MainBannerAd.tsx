import { useSuspenseQuery } from '@tanstack/react-query';
import { BackendApis } from '../../net/BackendApis';
import { MainBanner } from './MainBanner';

async function loadSlides() {
  const answer = await BackendApis.getDealInfoByAdType('mainBannerAdData');
  if (answer?.status !== 200) return [];
  return (answer.data ?? []).map(({ _id, bannerImageUri }) => ({ bannerId: _id, bannerImageUri }));
}

export function MainBannerAd() {
  const { data } = useSuspenseQuery({
    queryKey: ['mainBannerAdData'],
    queryFn: loadSlides,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return <MainBanner slides={data} />;
}
