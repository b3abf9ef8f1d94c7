import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategorySelectTab } from '../../catalog/CategorySelectTab';
import { isVerticalListItemData, type ListRow } from '../../catalog/catalogRows';
import { TypedVerticalListWithHeaderV3 } from '../../catalog/TypedVerticalListWithHeaderV3';
import { useCatalogImpression } from '../../catalog/useCatalogImpression';
import { useItemsWithSkeletons } from '../../catalog/useItemsWithSkeletons';
import { useNormalizeCatalogItemList } from '../../catalog/useNormalizeCatalogItemList';
import { useTypedVerticalListWithHeaderV3 } from '../../catalog/useTypedVerticalListWithHeaderV3';
import { ColorPalette } from '../../ui/ColorPalette';
import { PagedListFooter } from '../../ui/lists/PagedListFooter';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useServerDay } from '../../ui/timers/useServerTime';
import { IntersectionObserverProvider } from '../../ui/visibility/IntersectionObserverProvider';
import {
  TimeDealHorizontalProductCard,
  TimeDealHorizontalProductCardSkeleton,
} from './TimeDealHorizontalProductCard';
import { TimeDealListComponentCategoryTabItem } from './TimeDealListComponentCategoryTabItem';
import { TimeDealListHeader } from './TimeDealListHeader';
import { type TimeDealCard, useTimeDeals } from './TimeDealListLoader';
import { TimeDealListTimeTab } from './TimeDealListTimeTab';
import { allCategoriesId, useTimeDealScreenCategoryState } from './useTimeDealScreenCategoryState';
import { useTimeDealScreenState } from './useTimeDealScreenState';

/** The hourly deals. */
export const TimeDealListComponent = observer(function TimeDealListComponent({
  enteringComponent = 'TimeDealScreen',
}: {
  enteringComponent?: string;
}) {
  const isFrom = `TimeDealScreen(${enteringComponent})`;
  const { initialComponent } = (useRoute().params ?? {}) as { initialComponent?: string };
  const { currentHour, isValidHour, isLastHour, tabType, setTabType } = useTimeDealScreenState();
  const category = useTimeDealScreenCategoryState({
    forceCategoryId: tabType === 'next' ? allCategoriesId : null,
  });
  const isOpen = isValidHour && tabType === 'current';
  const categoryId = category.selectedCategoryId;

  // `listKey` changes each hour, because each hour has its own products.
  const listKey = `${useFetchKey()} ${useServerDay()} ${currentHour} ${tabType} ${categoryId}`;
  const loadedKeys = useRef(new Set<string>());
  const deals = useTimeDeals({
    tab: tabType,
    hasNextTime: isValidHour,
    categoryId: Number(categoryId),
    listKey,
    wasLoaded: loadedKeys.current.has(listKey),
  });
  const isLoaded = deals.items !== undefined;
  useEffect(() => {
    if (isLoaded) loadedKeys.current.add(listKey);
  }, [isLoaded, listKey]);
  const items = useItemsWithSkeletons(deals, { first: 4, next: 2 });
  const rows = useNormalizeCatalogItemList<TimeDealCard>({ items, numColumns: 1 });
  const { onViewableItemsChanged } = useCatalogImpression<TimeDealCard>({
    initialComponent,
    isFrom,
    type: 'timeDealList_vertical',
  });
  const listProps = useTypedVerticalListWithHeaderV3<TimeDealCard>({
    data: rows,
    context: { isFrom, isLoggingMetaData: false, isViewable: true },
    viewabilityConfigCallbackPair: onViewableItemsChanged,
  });

  return (
    <View style={styles.whole}>
      <IntersectionObserverProvider>
        {({ scrollViewProps }) => (
          <TypedVerticalListWithHeaderV3<ListRow<TimeDealCard>>
            {...listProps}
            {...scrollViewProps}
            ItemSeparatorComponent={Line}
            ListFooterComponent={
              <PagedListFooter
                emptyText="이 시간에는 준비된 상품이 없어요."
                list={deals}
                morePlaceholder={null}
              />
            }
            ListHeaderComponent={
              <>
                <TimeDealListHeader
                  enteringComponent={enteringComponent}
                  isFrom={isFrom}
                  isValidHour={isValidHour}
                />
                <TimeDealListTimeTab
                  currentHour={currentHour}
                  isInvalidHour={!isValidHour}
                  isLastHour={isLastHour}
                  onChangeTabType={setTabType}
                  selectedTabType={tabType}
                />
                {tabType === 'current' && (
                  <CategorySelectTab
                    {...category}
                    renderItem={({ categoryName, isSelected, onPress }) => (
                      <TimeDealListComponentCategoryTabItem
                        label={categoryName}
                        onPress={onPress}
                        selected={isSelected}
                      />
                    )}
                    style={styles.categories}
                  />
                )}
              </>
            }
            onEndReached={deals.loadMore}
            renderItem={({ item: row }) => (
              <>
                {row.type === 'CATALOG' &&
                  row.items.map((cell) =>
                    isVerticalListItemData(cell) && cell.item.product ? (
                      <TimeDealHorizontalProductCard
                        enteringComponent={`${enteringComponent}_timedeal`}
                        invalidTimeDealHour={!isValidHour}
                        isFrom={isFrom}
                        isOpenedDeal={isOpen}
                        key={cell.item._id}
                        productRef={cell.item.product}
                      />
                    ) : (
                      <TimeDealHorizontalProductCardSkeleton key={cell.index} />
                    ),
                  )}
              </>
            )}
          />
        )}
      </IntersectionObserverProvider>
    </View>
  );
});

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  whole: { flex: 1, backgroundColor: ColorPalette.white },
  categories: {
    paddingVertical: 8,
    borderBottomWidth: 0.5,
    borderBottomColor: ColorPalette.hairline,
  },
  line: { height: 1, backgroundColor: ColorPalette.hairline },
});
