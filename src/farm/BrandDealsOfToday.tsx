import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { DealItemHorizontalList } from '../deals/time/DealItemHorizontalList';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { Skeleton } from '../ui/lists/Skeleton';
import { useRefetchCacheWhenStale } from '../ui/loading/useRefetchCacheWhenStale';
import { ImageManager } from '../ui/pictures/ImageManager';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { GrayText } from '../ui/text/GrayText';
import { Heading } from '../ui/text/Heading';
import { useServerDay } from '../ui/timers/useServerTime';

interface Props {
  enteringComponent: string;
  isFrom: string;
  moreText: string;
  onPressMore?: () => void;
}

const margins = 32;
const bannerRatio = 2 / 11;

export function BrandDealsOfToday({ enteringComponent, isFrom, moreText, onPressMore }: Props) {
  const navigation = useAppNavigation();
  const width = useZumivoWindowDimensions().width - margins;
  const deals = useQuery({
    queryKey: ['brandDealsOfToday'],
    queryFn: async () =>
      (await unwrap(BackendApis.getTimeDealItems('brandDeal', 0, false))).data ?? [],
  });
  const banner = useQuery({
    queryKey: ['brandDealBanner'],
    queryFn: async () =>
      (await unwrap(BackendApis.getBrandDealBanners('horizontal'))).data?.[0]?.banner ?? null,
  });
  useRefetchCacheWhenStale(['brandDealsOfToday'], useServerDay());
  useRefetchCacheWhenStale(['brandDealBanner']);
  if (deals.isLoadingError || deals.data?.length === 0) return null;
  const openAll = () => navigation.navigate('BrandDealScreen', { enteringComponent });
  const bannerSize = { width, height: width * bannerRatio };
  return (
    <View style={styles.frame}>
      <View style={styles.title}>
        <View style={styles.line}>
          <Heading text="오늘의 브랜드딜" />
          <Touchable
            hitSlop={12}
            onPress={() => {
              onPressMore?.();
              openAll();
            }}
            style={styles.more}
          >
            <GrayText dark fontSize={16} text={moreText} />
            <ImageManager size={12} source="Next" />
          </Touchable>
        </View>
        {banner.isPending && <Skeleton {...bannerSize} borderRadius={8} />}
        {banner.data && (
          <Touchable accessibilityLabel="오늘의 브랜드딜 모두 보기" onPress={openAll}>
            <SizedPicture {...bannerSize} style={{ borderRadius: 8 }} uri={banner.data} />
          </Touchable>
        )}
      </View>
      <DealItemHorizontalList
        dealType="brandDeal"
        enteringComponent={enteringComponent}
        isFrom={isFrom}
        isViewable
        items={deals.data}
        remainingTimeDisplayed={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { marginLeft: 16 },
  title: { gap: 12, paddingTop: 12, paddingRight: 16, paddingBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { flexDirection: 'row', alignItems: 'center' },
});
