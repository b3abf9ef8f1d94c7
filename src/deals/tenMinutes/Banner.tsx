import { useQuery } from '@tanstack/react-query';
import { BackendApis } from '../../net/BackendApis';
import { RemotePicture } from '../../platform/RemotePicture';
import { resize } from '../../ui/pictures/resize';

export function Banner() {
  const { data: banner } = useQuery({
    queryKey: ['tenMinDealBanner'],
    queryFn: async () => {
      const response = await BackendApis.getTenMinDealBanner();
      const uri = response.data?.data?.[0]?.banner;
      return typeof uri === 'string' ? uri : '';
    },
  });
  return banner ? (
    <RemotePicture
      style={{ width: '100%', aspectRatio: 1, marginBottom: 8 }}
      uri={resize(banner)}
    />
  ) : null;
}
