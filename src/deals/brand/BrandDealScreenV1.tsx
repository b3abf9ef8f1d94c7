import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { useRouteParams } from '../../navigation/useRouteParams';
import { ItemStore } from '../../stores/ItemStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { EmptyItemComponent } from '../../ui/EmptyItemComponent';
import { BrandDealItemV2 } from './BrandDealItemV2';
import { BrandDealTypeHeader } from './BrandDealTypeHeader';
import { useNewBrandDealQueries } from './useNewBrandDealQueries';

/** What brands sell for less today, one brand at a time. */
export function BrandDealScreenV1() {
  const params = useRouteParams('BrandDealScreen');
  const { enteringComponent = '', isFrom = 'BrandDealScreen' } = params;
  const deals = useNewBrandDealQueries({ initialBrandDealId: params.initialBrandDealId });
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent || null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);
  usePreventGrovioAbusing(enteringComponent.includes('Grovio_timeDealBrowsing'));
  return (
    <View style={styles.screen}>
      {params.categoryName !== 'Home_BrandDeal_BrandDeal' && (
        <BasicHeader fontSize={18} fontWeight="bold" title="오늘의 브랜드딜" />
      )}
      <BrandDealTypeHeader
        activeId={deals.activeBrandDealId}
        brandDealTypeHeader={deals.brandDealTypeHeader}
        setActiveId={deals.setActiveBrandDealId}
      />
      <PagedItemList
        EmptyComponent={(index) => <EmptyItemComponent key={index} type="oneColumn" />}
        emptyText="오늘은 준비된 상품이 모두 팔렸어요."
        flatListRef={deals.flatListRef as never}
        ItemSeparatorComponent={Gap}
        isFrom={isFrom}
        ListHeaderComponent={Gap}
        mainDataRenderFunction={(item, label) =>
          item.itemId ? (
            <BrandDealItemV2
              dealType={item.dealType}
              enteringComponent={enteringComponent || 'BrandDealScreen_brandDeal'}
              isFrom={label}
              item={item}
              key={item._id}
            />
          ) : null
        }
        pages={deals.pages}
      />
    </View>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#F6F6FA' },
  gap: { height: 10 },
});
