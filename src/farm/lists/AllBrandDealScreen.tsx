import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { MissionBar } from '../../missions/MissionBar';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { useServerDay } from '../../ui/timers/useServerTime';
import { BrandDealsOfToday } from '../BrandDealsOfToday';
import { FarmShopLayout } from '../FarmShopLayout';
import { finishQuest } from '../finishQuest';
import { QuestCountdownBar } from '../QuestCountdownBar';
import { BrandDealItemList } from './BrandDealItemList';

const pageSize = 32;

export function AllBrandDealScreen() {
  const {
    enteringComponent = '',
    source,
    isTimerOn,
    rewardText,
  } = useRouteParams('AllBrandDealScreen');
  const isFromGame = enteringComponent === 'Grovio_allBrandDealPurchase';
  const { width } = useZumivoWindowDimensions();
  const pages = useRestList({
    queryKey: ['brandDealItems'],
    refetchKey: useServerDay(),
    load: createProductListPageLoader(async (start) => {
      const response = await unwrap(BackendApis.getBrandDealItems(start));
      return { ...response, nextPage: response.data?.length ? start + pageSize : null };
    }),
  });
  const bar = isTimerOn ? (
    <QuestCountdownBar
      textAfter="초간 구경하면 일반비료 2개를 더 받아요"
      completedText="이제 상품을 사면 일반비료 2개를 더 받아요!"
      claimReward={() => finishQuest(undefined, () => BackendApis.clearedAllBrandDealBrowsing())}
    />
  ) : (
    <MissionBar textBefore={rewardText} />
  );
  return (
    <FarmShopLayout
      bar={isFromGame && bar}
      image={isFromGame ? source : undefined}
      isGuarded
      isRewarded={isFromGame}
      title="브랜드딜"
    >
      <PagedItemList
        emptyText="오늘은 준비된 상품이 모두 팔렸어요."
        isFrom={`AllBrandDealScreen_${enteringComponent}`}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={
          <View style={styles.head}>
            {!isFromGame && (
              <ImageManager source="AllBrandDealBanner" style={{ width, height: 145 }} />
            )}
            <BrandDealsOfToday
              enteringComponent={`${enteringComponent}_brandDeal`}
              isFrom={`AllBrandDealHorizontal_${enteringComponent}`}
              moreText="더보기"
            />
          </View>
        }
        mainDataRenderFunction={(item, isFrom) => (
          <BrandDealItemList
            dealType={item.dealType ?? 'timeDeal'}
            enteringComponent={`${enteringComponent}_brandTimeDeal`}
            isFrom={isFrom}
            item={item}
            key={item._id}
          />
        )}
        pages={pages}
      />
    </FarmShopLayout>
  );
}

const Gap = () => <View style={{ height: 10 }} />;

const styles = StyleSheet.create({
  head: { gap: 12, paddingBottom: 16 },
});
