import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { OrderStore } from '../../stores/OrderStore';
import {
  MY_ORDER_FILTER_PERIODS,
  MY_ORDER_FILTER_STATUS,
  type MyOrderFilter,
} from '../../stores/order/myOrderFilters';
import { BasicHeader } from '../../ui/BasicHeader';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { DropdownBottomSheet } from '../../ui/DropdownBottomSheet';
import { DropdownButton } from '../../ui/DropdownButton';
import { ImageManager } from '../../ui/ImageManager';
import { TextAtom } from '../../ui/TextAtom';
import { MyOrderItem } from './MyOrderItem';
import { MyOrderStatusTabs } from './MyOrderStatusTabs';

const choose = (choice: Partial<MyOrderFilter>) =>
  OrderStore.setMyInfoOrderListParams({
    ...OrderStore.myInfoOrderListParams,
    hasMoreData: true,
    page: 1,
    ...choice,
  });

/** The buyer has seen what has arrived. */
function markAsSeen() {
  const isNew = ({ status, checkedAt }: (typeof orders)[number]) =>
    status === 'arrived' && !checkedAt;
  const orders = OrderStore.loadedUserArrivedOrdersList;
  const ids = orders.filter(isNew).map(({ _id }) => _id!);
  if (!ids.length) return;
  BackendApis.checkOrders(ids);
  const checkedAt = new Date().toISOString();
  OrderStore.setLoadedUserArrivedOrdersList(
    orders.map((order) => (isNew(order) ? { ...order, checkedAt } : order)),
  );
}

/** All orders of a time, by how they stand. */
export const MyOrderListScreen = observer(function MyOrderListScreen() {
  const { status: wanted } = useRouteParams('MyOrderListScreen');
  const { period, status, page, hasMoreData } = OrderStore.myInfoOrderListParams;
  const [isChoosing, setIsChoosing] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const isFirst = useRef(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store loads by its filter
  useEffect(() => {
    if (isFirst.current) {
      isFirst.current = false;
      const group = MY_ORDER_FILTER_STATUS.find(({ value }) => value === wanted);
      // The change asks for the list.
      if (group && group.value !== OrderStore.myInfoOrderListParams.status.value)
        return choose({ status: group });
    }
    setIsLoading(true);
    OrderStore.loadUserOrdersInfoForMyInfo(page, page > 1).finally(() => setIsLoading(false));
  }, [page, period, status, wanted]);
  useEffect(() => () => OrderStore.resetMyInfoOrderListParams(), []);
  useFocusEffect(useCallback(markAsSeen, []));

  const rows = OrderStore.loadedMyInfoOrdersList;
  return (
    <View style={styles.screen}>
      <BasicHeader border title="주문/배송" />
      <FlatList
        contentContainerStyle={styles.list}
        data={rows.slice()}
        keyExtractor={(row, place) => (typeof row === 'string' ? `${row} ${place}` : row._id!)}
        ListEmptyComponent={
          isLoading ? null : (
            <View style={styles.empty}>
              <ImageManager size={80} source="OpenBox" />
              <TextAtom color={ColorPalette.gray60} text="내역이 없어요" />
            </View>
          )
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <MyOrderStatusTabs setSelectedStatus={(chosen) => choose({ status: chosen })} />
            <View style={styles.period}>
              <DropdownButton onPress={() => setIsChoosing(true)} text={`최근 ${period.text}`} />
            </View>
          </View>
        }
        onEndReached={() => {
          if (rows.length && hasMoreData && !isLoading) choose({ page: page + 1 });
        }}
        onEndReachedThreshold={0.1}
        renderItem={({ item: row }) =>
          typeof row === 'string' ? (
            <BlackText fontSize={15} fontWeight="bold" style={styles.heading} text={row} />
          ) : (
            <MyOrderItem item={row} />
          )
        }
      />
      <DropdownBottomSheet
        data={MY_ORDER_FILTER_PERIODS}
        selectData={(chosen) => choose({ period: chosen })}
        selectedData={period.value}
        setIsVisible={setIsChoosing}
        title="주문 상태"
        visible={isChoosing}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  list: { flexGrow: 1, gap: 8, paddingBottom: 32 },
  head: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  period: { alignItems: 'flex-end' },
  heading: { paddingTop: 12, paddingHorizontal: 16 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: 80 },
});
