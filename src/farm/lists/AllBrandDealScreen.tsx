import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useItemPages } from '../../catalog/legacy/useItemPages';
import { BrandDealItemV2 } from '../../deals/brand/BrandDealItemV2';
import { DealItemHorizontalList } from '../../deals/time/DealItemHorizontalList';
import { MissionBar } from '../../missions/MissionBar';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { StoredPicture } from '../../platform/StoredPicture';
import { BlackText } from '../../ui/BlackText';
import { EmptyItemComponent } from '../../ui/EmptyItemComponent';
import { GrayText } from '../../ui/GrayText';
import { ImageManager } from '../../ui/ImageManager';
import { resize } from '../../ui/resize';
import { Touchable } from '../../ui/Touchable';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';
import { FarmScreen } from '../FarmScreen';
import { finishQuest } from '../finishQuest';
import { QuestBar } from '../QuestBar';

const pageSize = 32;

/** Every deal of the brands, below those that end today. */
export function AllBrandDealScreen() {
  const {
    enteringComponent = '',
    source,
    isTimerOn,
    rewardText,
  } = useRouteParams('AllBrandDealScreen');
  const isFromGame = enteringComponent === 'Grovio_allBrandDealPurchase';
  const pages = useItemPages({
    queryKey: ['brandDealItems'],
    load: async (start) => {
      const answer = await BackendApis.getBrandDealItems(start);
      return answer && { ...answer, nextPage: answer.data?.length ? start + pageSize : null };
    },
  });
  const bar = isTimerOn ? (
    <QuestBar
      after="초간 구경하면 일반비료 2개를 더 받아요"
      done="이제 상품을 사면 일반비료 2개를 더 받아요!"
      onEnd={() => finishQuest(undefined, () => BackendApis.clearedAllBrandDealBrowsing())}
    />
  ) : (
    <MissionBar before={rewardText} />
  );
  return (
    <FarmScreen
      bar={isFromGame && bar}
      image={isFromGame ? source : undefined}
      isGuarded
      title="브랜드딜"
    >
      <PagedItemList
        EmptyComponent={(index) => <EmptyItemComponent key={index} type="oneColumn" />}
        emptyText="오늘은 준비된 상품이 모두 팔렸어요."
        isFrom={`AllBrandDealScreen_${enteringComponent}`}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={<Head enteringComponent={enteringComponent} hasBanner={!isFromGame} />}
        mainDataRenderFunction={(item, isFrom) => (
          <BrandDealItemV2
            dealType={item.dealType ?? 'timeDeal'}
            enteringComponent={`${enteringComponent}_brandTimeDeal`}
            isFrom={isFrom}
            item={item}
            key={item._id}
          />
        )}
        pages={pages}
      />
    </FarmScreen>
  );
}

function Head({ enteringComponent, hasBanner }: { enteringComponent: string; hasBanner: boolean }) {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const { data } = useQuery({
    queryKey: ['brandDealsOfToday'],
    queryFn: async () => {
      const items = await BackendApis.getTimeDealItems('brandDeal', 0, false);
      const banners = items?.data?.length
        ? await BackendApis.getBrandDealBanners('horizontal')
        : undefined;
      return { items: items?.data ?? [], banner: banners?.data?.[0]?.banner };
    },
  });
  const label = `${enteringComponent}_brandDeal`;
  const openAll = () => navigation.navigate('BrandDealScreen', { enteringComponent: label });
  return (
    <View style={styles.head}>
      {hasBanner && <ImageManager source="AllBrandDealBanner" style={{ width, height: 145 }} />}
      {data && data.items.length > 0 && (
        <DealItemHorizontalList
          dealType="brandDeal"
          enteringComponent={label}
          isFrom={`AllBrandDealHorizontal_${enteringComponent}`}
          isViewable
          items={data.items}
          ListTitleComponent={() => (
            <View style={styles.title}>
              <View style={styles.line}>
                <BlackText fontSize={18} fontWeight="bold" text="오늘의 브랜드딜" />
                <Touchable hitSlop={12} onPress={openAll} style={styles.more}>
                  <GrayText dark text="더보기" />
                  <ImageManager size={14} source="Next" />
                </Touchable>
              </View>
              {data.banner && (
                <Touchable accessibilityLabel="오늘의 브랜드딜 모두 보기" onPress={openAll}>
                  <StoredPicture
                    style={{ width: width - 32, height: ((width - 32) * 2) / 11, borderRadius: 8 }}
                    uri={resize(data.banner, Math.round(width * 2), Math.round((width * 4) / 11))}
                  />
                </Touchable>
              )}
            </View>
          )}
          remainingTimeDisplayed={false}
        />
      )}
    </View>
  );
}

const Gap = () => <View style={{ height: 10 }} />;

const styles = StyleSheet.create({
  head: { gap: 12, paddingBottom: 16 },
  title: { gap: 12, paddingHorizontal: 16, paddingBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { flexDirection: 'row', alignItems: 'center' },
});
