/*
 * Shows deals up to a chosen price and loads them page by page. The first response brings deals
 * plus the indices of those still to come; the screen keeps these in a ref for each price and
 * sends the next slice with each later request. Selecting a price changes the query key and
 * remounts the list.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { entryPointOf } from '../../navigation/entryPoint';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { withCommas } from '../../text/withCommas';
import { ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import { PriceSortDealItem } from './PriceSortDealItem';

const maxPrices = [5900, 7900, 9900];
/**
 * Limits the indices sent for a later page. The first request sends none, so this constant doesn't
 * set that page's size.
 */
const pageSize = 32;

/** Deals up to a price that the user selects. */
export function PriceSortDealScreen() {
  const { enteringComponent = '' } = useRouteParams('PriceSortDealScreen');
  const { width } = useZumivoWindowDimensions();
  const [maxPrice, setMaxPrice] = useState(maxPrices[0]!);
  /** Indices of the products that haven't loaded yet, for each price that the user can select. */
  const remainingIndices = useRef<Record<number, readonly (number | string)[]>>({});
  usePreventGrovioAbusing(entryPointOf(enteringComponent).isGuarded);
  const pages = useRestList({
    queryKey: ['priceSortDeal', maxPrice],
    refetchKey: useTimeDealTimeState(),
    load: createProductListPageLoader(async (start) => {
      // The loader closes over its price, so a response that arrives after the user has switched
      // still updates the indices of its own price.
      const remaining = remainingIndices.current[maxPrice] ?? [];
      const next = start ? remaining.slice(0, pageSize) : [];
      const response = await unwrap(
        BackendApis.getDealItemsV3('timeDeal', start, 'mainTimeDeal', next, {
          priceUpperLimit: maxPrice,
        }),
      );
      // Runs after the await, so a rejected request leaves the indices in place for a retry. It
      // drops as many as were requested, not as many as came back. With 38 left, a page of 32
      // leaves 6, and the next one leaves none. A response with new indices replaces the list.
      remainingIndices.current[maxPrice] = response.itemIndices?.length
        ? response.itemIndices
        : remaining.slice(next.length);
      const count = response.data?.length ?? 0;
      // An empty page ends the loading. Otherwise the next start grows by the deals received:
      // pages of 32, 32 and 6 give 32, 64 and 70, and an empty response at 70 gives null.
      return { ...response, nextPage: count ? start + count : null };
    }),
  });
  // The list's key is the price, so a new selection mounts a new list that starts at the top
  // instead of keeping the old scroll position.
  return (
    <View style={styles.screen}>
      <BasicHeader title="99특가" />
      <View accessibilityRole="tablist" style={styles.prices}>
        {maxPrices.map((price) => (
          <ChoiceButton
            selectedColor="#C9252E"
            selectedStyle={styles.chosen}
            color={ColorPalette.gray70}
            fontSize={16}
            isSelected={price === maxPrice}
            key={price}
            onPress={() => setMaxPrice(price)}
            role="tab"
            style={styles.price}
            text={withCommas(price)}
          />
        ))}
      </View>
      <PagedItemList
        emptyText="지금은 이 가격의 특가가 없어요."
        isFrom={`PriceSortDealScreen(${enteringComponent})`}
        ItemSeparatorComponent={Gap}
        key={maxPrice}
        ListHeaderComponent={
          <ImageManager
            source="PriceSortDealMainImage"
            style={{ width, height: 150, marginBottom: 12 }}
          />
        }
        mainDataRenderFunction={(item, isFrom) => (
          <PriceSortDealItem
            enteringComponent={`${enteringComponent}_priceSortDealScreen`}
            isFrom={isFrom}
            item={item}
            key={item._id}
          />
        )}
        pages={pages}
      />
    </View>
  );
}

/**
 * Defined outside the screen so that its identity is stable; a component created during render
 * would make React remount the separators each time.
 */
const Gap = () => <View style={{ height: 10 }} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  prices: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  price: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: ColorPalette.gray10,
  },
  chosen: { backgroundColor: ColorPalette.palePink },
});
