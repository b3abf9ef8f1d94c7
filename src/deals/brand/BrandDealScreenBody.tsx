import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { useRouteParams } from '../../navigation/useRouteParams';
import { ItemStore } from '../../stores/ItemStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { BrandDealItemV2 } from './BrandDealItemV2';

interface Props extends Pick<ComponentProps<typeof PagedItemList>, 'pages' | 'flatListRef'> {
  /** Where the brand is chosen. */
  brands: ReactNode;
}

/** What brands sell for less today, one brand at a time, wherever that comes from. */
export function BrandDealScreenBody({ brands, ...list }: Props) {
  const {
    categoryName,
    enteringComponent = '',
    isFrom = 'BrandDealScreen',
  } = useRouteParams('BrandDealScreen');
  useEffect(() => {
    ItemStore.setJourneyBlock(enteringComponent || null);
    return () => ItemStore.setJourneyBlock(null);
  }, [enteringComponent]);
  usePreventGrovioAbusing(enteringComponent.includes('Grovio_timeDealBrowsing'));
  return (
    <View style={styles.screen}>
      {categoryName !== 'Home_BrandDeal_BrandDeal' && (
        <BasicHeader fontSize={18} fontWeight="bold" title="오늘의 브랜드딜" />
      )}
      {brands}
      <PagedItemList
        {...list}
        emptyText="오늘은 준비된 상품이 모두 팔렸어요."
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
      />
    </View>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.panel },
  gap: { height: 10 },
});
