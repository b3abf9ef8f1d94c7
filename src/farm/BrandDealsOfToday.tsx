import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { DealItemHorizontalList } from '../deals/time/DealItemHorizontalList';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { GrayText } from '../ui/GrayText';
import { Heading } from '../ui/Heading';
import { ImageManager } from '../ui/ImageManager';
import { SizedPicture } from '../ui/SizedPicture';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';

interface Props {
  enteringComponent: string;
  isFrom: string;
  moreText: string;
  /** Hears of a press on those words. */
  onPressMore?: () => void;
}

const margins = 32;
const bannerRatio = 2 / 11;

/** Brand deals that end today, and the way to all of them. Nothing on a day without any. */
export function BrandDealsOfToday({ enteringComponent, isFrom, moreText, onPressMore }: Props) {
  const navigation = useAppNavigation();
  const width = useZumivoWindowDimensions().width - margins;
  const { data } = useQuery({
    queryKey: ['brandDealsOfToday'],
    queryFn: async () => {
      const items = (await BackendApis.getTimeDealItems('brandDeal', 0, false))?.data ?? [];
      const banners = items.length
        ? await BackendApis.getBrandDealBanners('horizontal')
        : undefined;
      return { items, banner: banners?.data?.[0]?.banner };
    },
  });
  if (!data?.items.length) return null;
  const openAll = () => navigation.navigate('BrandDealScreen', { enteringComponent });
  return (
    <DealItemHorizontalList
      dealType="brandDeal"
      enteringComponent={enteringComponent}
      isFrom={isFrom}
      isViewable
      items={data.items}
      ListTitleComponent={() => (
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
          {data.banner && (
            <Touchable accessibilityLabel="오늘의 브랜드딜 모두 보기" onPress={openAll}>
              <SizedPicture
                height={width * bannerRatio}
                style={{ borderRadius: 8 }}
                uri={data.banner}
                width={width}
              />
            </Touchable>
          )}
        </View>
      )}
      remainingTimeDisplayed={false}
      viewStyle={styles.frame}
    />
  );
}

const styles = StyleSheet.create({
  frame: { marginLeft: 16 },
  title: { gap: 12, paddingTop: 12, paddingRight: 16, paddingBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { flexDirection: 'row', alignItems: 'center' },
});
