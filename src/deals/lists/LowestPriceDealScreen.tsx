import { useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { usePreventGrovioAbusing } from '../../missions/usePreventGrovioAbusing';
import { entryPointOf } from '../../navigation/entryPoint';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import { LowestPriceDealItemComponent } from './LowestPriceDealItemComponent';

const pageSize = 32;

export function LowestPriceDealScreen() {
  const {
    loadedItemsNum = 0,
    itemIndex = [],
    enteringComponent = 'TimeDealScreen_visitedTimeDeal',
  } = useRouteParams('LowestPriceDealScreen');
  // Indexes of all products in the list. Each request for another page contains them.
  const order = useRef(itemIndex);
  const pages = useRestList({
    queryKey: ['lowestPriceDeal', useRoute().key],
    refetchKey: useTimeDealTimeState(),
    load: createProductListPageLoader(async (start) => {
      // The next hour has other products.
      if (!start) order.current = itemIndex;
      const response = await unwrap(
        BackendApis.getLowestPriceDealItems(loadedItemsNum + start, order.current),
      );
      if (!order.current.length) order.current = response.itemIndexes ?? [];
      return { ...response, nextPage: response.data?.length ? start + pageSize : null };
    }),
  });
  const { width } = useZumivoWindowDimensions();
  usePreventGrovioAbusing(entryPointOf(enteringComponent).isGuarded);
  return (
    <View style={styles.screen}>
      <BasicHeader title="초저가상점" />
      <PagedItemList
        emptyText="지금은 진행 중인 특가가 없어요."
        isFrom="LowestPriceDealScreen"
        ListHeaderComponent={
          <ImageManager
            source="LowestPriceDealBanner"
            style={{ width, height: 145, marginBottom: 16 }}
          />
        }
        mainDataRenderFunction={(item, isFrom, index) => (
          <LowestPriceDealItemComponent
            enteringComponent={enteringComponent}
            index={index}
            isFrom={isFrom}
            item={item}
            key={item._id}
          />
        )}
        numColumns={2}
        pages={pages}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
